import { config } from '#/core/config'
import { language } from '#/core/translations'

/** A page of the service's web site. It is written in English and in Arabic, which serves Urdu too. */
export function sitePage(name: 'terms' | 'privacy') {
  const folder = config.ENVIRONMENT === 'qa' ? '/OrderPlacingQA' : ''
  return `${config.WEB_SITE}${folder}/${language() === 'en' ? `${name}.php?lang=en` : `${name}-arabic.php`}`
}
