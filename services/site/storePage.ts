import type { Pages } from '../handlers'

/** The app's page in the app store of a phone. */
const page = (store: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Tovrak – ${store}</title>
<link rel="stylesheet" href="/fonts.css">
<style>
  body { min-height: 100vh; margin: 0; display: grid; place-content: center; justify-items: center; gap: 12px;
    background: #f9f9f9; color: #4e4e4e; text-align: center;
    font: 16px/1.5 Roboto, system-ui, sans-serif; }
  img { width: 96px; border-radius: 22px; }
  h1 { margin: 8px 0 0; color: #23302a; font-size: 24px; font-weight: 500; }
  p { margin: 0; }
</style>
<img src="/media/logo/logo.png" alt="">
<h1>Tovrak</h1>
<p>Trucks with drivers, all over the Kingdom</p>
<p lang="ar" dir="rtl">شاحنات مع سائقيها في كل أنحاء المملكة</p>
</html>`

export const storePages: Pages = {
  '/store/android': () => page('Android apps'),
  '/store/ios': () => page('iPhone apps'),
}
