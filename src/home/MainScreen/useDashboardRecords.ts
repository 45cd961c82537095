import { useState } from 'react'
import { ifAnswered } from '#/core/client'
import { load } from '#/core/load'
import { signedInUser } from '#/core/session'
import { dispatch, tripCountAction } from '#/core/store'
import { homeApi, type StoryRecord } from '#/home/api'

/** Loads what only the dashboard needs, each time it opens. If a request fails, the dashboard keeps its old data. */
export function useDashboardRecords() {
  const [dynamicImagesList, setDynamicImagesList] = useState<StoryRecord[]>([])

  const loadRecords = () => {
    void load(homeApi.getImages(), setDynamicImagesList)
    const userID = String(signedInUser())
    void load(homeApi.userMonthlyTripsCount({ userID }), ({ count }) => dispatch(tripCountAction(count)))
    // The answer is not used here. The booking form shows the sheet that asks for a rating.
    void ifAnswered(homeApi.getUserRatingsOnAPP({ userID }))
  }

  return { dynamicImagesList, loadRecords }
}
