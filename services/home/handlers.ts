import type { homeApi, StoryMedia, StoryRecord } from '#/home/api'
import { table } from '../books'
import type { Handlers } from '../handlers'
import { packagesOf } from '../trips/packages'

/** Each customer's rating of the app. */
export const ratings = table(() => new Map<string, { rating: number; comment: string }>())

const picture = (name: string): StoryMedia => ({ imageID: `Image-${name}`, path: `/media/stories/${name}.jpg` })
const film = (name: string): StoryMedia => ({ imageID: `Video-${name}`, path: `/media/stories/${name}.mp4` })
const cover = (name: string) => `/media/stories/cover-${name}.png`

const stories: StoryRecord[] = [
  {
    category: 'general',
    path: cover('general'),
    title: { eng: 'Across the Kingdom in a day', ar: 'عبر المملكة في يوم', urdu: 'ایک دن میں پوری مملکت' },
    subImages: [picture('general-1'), picture('general-2')],
  },
  {
    category: 'general',
    path: cover('workers'),
    title: { eng: 'Workers who load for you', ar: 'عمّال يحمّلون عنك', urdu: 'مزدور جو آپ کا سامان لوڈ کریں' },
    subImages: [picture('workers-1'), picture('workers-2')],
  },
  {
    category: 'general',
    path: cover('journey'),
    title: { eng: 'A day on the road', ar: 'يوم على الطريق', urdu: 'سڑک پر ایک دن' },
    subImages: [film('journey')],
  },
  {
    category: 'orders',
    path: cover('orders'),
    title: { eng: 'Your truck, now', ar: 'شاحنتك الآن', urdu: 'آپ کا ٹرک، ابھی' },
    subImages: [picture('orders-1'), picture('orders-2'), picture('orders-3')],
  },
  {
    category: 'monthlyTrips',
    path: cover('monthlyTrips'),
    title: { eng: 'Trip packages', ar: 'باقات الرحلات', urdu: 'ٹرپ پیکجز' },
    subImages: [picture('monthlyTrips-1'), picture('monthlyTrips-2')],
  },
  {
    category: 'monthlyContracts',
    path: cover('monthlyContracts'),
    title: { eng: 'A truck for the month', ar: 'شاحنة لشهر كامل', urdu: 'پورے مہینے کے لیے ٹرک' },
    subImages: [picture('monthlyContracts-1'), picture('monthlyContracts-2')],
  },
]

export const homeHandlers: Handlers<typeof homeApi> = {
  getImages: () => stories,
  userMonthlyTripsCount: ({ userID }, books) => ({ count: packagesOf(books, userID).length }),
  getUserRatingsOnAPP: ({ userID }, books) => ({ status: ratings(books).has(userID) }),
  userRatingOnApp: ({ userID, comment, rating }, books) => {
    if (userID) ratings(books).set(userID, { comment, rating: Number(rating) })
    return true
  },
}
