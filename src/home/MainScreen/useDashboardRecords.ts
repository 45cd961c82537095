import { useState } from 'react'
import { ifAnswered } from '#/core/client'
import { load } from '#/core/load'
import { useOnFocus } from '#/core/navigation'
import { useOnReturn } from '#/core/screen'
import { signedInUser } from '#/core/session'
import { dispatch, tripCountAction } from '#/core/store'
import { homeApi, type StoryRecord } from '#/home/api'

/** Loads what only the dashboard needs, at each return to it. If a request fails, the dashboard keeps its old data. */
export function useDashboardRecords() {
  const [dynamicImagesList, setDynamicImagesList] = useState<StoryRecord[]>([])

  useOnReturn(() => {
    void load(homeApi.getImages(), (stories) => setDynamicImagesList(Array.isArray(stories) ? stories : []))
    const customer = signedInUser()
    const userID = String(customer)
    // A guest has no packages. That answer is not kept, since it would be wrong once he has signed in.
    void load(homeApi.userMonthlyTripsCount({ userID }), ({ count }) => customer && dispatch(tripCountAction(count)))
  })
  // The answer is not used here. The booking form shows the sheet that asks for a rating.
  useOnFocus(() => void ifAnswered(homeApi.getUserRatingsOnAPP({ userID: String(signedInUser()) })))

  return dynamicImagesList
}
