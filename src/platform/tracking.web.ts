import { ask, isAllowed } from '#/platform/browser/permission'
import { phone } from '#/platform/phone'

export const askTracking = async (): Promise<void> => void (phone.os === 'ios' && (await ask('tracking')))

export const isTracked = async (): Promise<boolean> => phone.os === 'android' || isAllowed('tracking')
