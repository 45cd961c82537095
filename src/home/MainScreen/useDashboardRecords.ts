import { useState } from 'react'
import { ifAnswered } from '#/core/client'
import { load } from '#/core/load'
import { signedInUser } from '#/core/session'
import { dispatch, tripCountAction } from '#/core/store'
import { homeApi, type StoryRecord } from '#/home/api'

/** What only the dashboard asks for, on each return to it: without an answer it keeps what it had. */
export function useDashboardRecords() {
  const [dynamicImagesList, setDynamicImagesList] = useState<StoryRecord[]>([])

  const loadRecords = () => {
    void load(homeApi.getImages(), setDynamicImagesList)
    const userID = String(signedInUser())
    void load(homeApi.userMonthlyTripsCount({ userID }), ({ count }) => dispatch(tripCountAction(count)))
    // The service is asked here too; the sheet that follows from the answer is the booking form's.
    void ifAnswered(homeApi.getUserRatingsOnAPP({ userID }))
  }

  return { dynamicImagesList, loadRecords }
}
