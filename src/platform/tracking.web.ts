import { ask } from '#/platform/permission'
import { phone } from '#/platform/phone'

export const askTracking = async (): Promise<void> => void (phone.os === 'ios' && (await ask('tracking')))
