import { t } from '#/core/translations'
import { isRightToLeft } from '#/platform/direction'

/** "Hello, Salem": Arabic and Urdu have a comma of their own. */
export const helloTo = (name: string) => `${t('Hello')}${isRightToLeft() ? '،' : ','} ${name}`
