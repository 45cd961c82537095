import { useState } from 'react'
import { appApi, type StoryRecord } from '#/app/api'
import { dispatch, tripCountAction } from '#/core/store'
import { storage } from '#/platform/storage'

/** What only the dashboard asks for, on each return to it: without an answer it keeps what it had. */
export function useDashboardRecords() {
  const [dynamicImagesList, setDynamicImagesList] = useState<StoryRecord[]>([])

  const getHomeScreenImagesList = async () => {
    const reply = await appApi.getImages()
    if (reply.success) setDynamicImagesList(reply.success)
  }

  const getTripsCount = async (userID: string) => {
    const reply = await appApi.userMonthlyTripsCount({ userID })
    if (reply.success) dispatch(tripCountAction(reply.success.count))
  }

  const loadRecords = async () => {
    void getHomeScreenImagesList().catch(notLoaded)
    const userID = String(await storage.get('userID'))
    void getTripsCount(userID).catch(notLoaded)
    // The service is asked here too; the sheet that follows from the answer is the booking form's.
    void appApi.getUserRatingsOnAPP({ userID }).catch(notLoaded)
  }

  return { dynamicImagesList, loadRecords }
}

const notLoaded = (error: unknown) => console.info('not loaded:', error instanceof Error ? error.message : error)
