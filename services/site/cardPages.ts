import { removeCountryCode } from '#/core/digits'
import type { SavedCard } from '#/core/records'

/**
 * The payment service's web pages, which open inside the app. Each sends its form to its own address, shows the result,
 * and posts it to the app: `{ success }` or `{ error }`.
 */

type Texts = Record<'en' | 'ar' | 'ur', Record<string, string>>

const page = (texts: Texts, style: string, body: string, script: string) => `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>Tovrak</title>
<link rel="stylesheet" href="/fonts.css">
<style>
  * { box-sizing: border-box; }
  body { margin: 0 auto; max-width: 440px; padding: 20px 16px 32px; background: #f9f9f9; color: #4e4e4e;
    font: 15px/1.5 Roboto, system-ui, sans-serif; }
  h1 { margin: 0; color: #23302a; font-size: 20px; font-weight: 500; line-height: 1.4; }
  p { margin: 4px 0 0; }
  form { display: grid; gap: 16px; margin-top: 20px; }
  label { display: grid; gap: 6px; min-width: 0; font-size: 12px; font-weight: 500; }
  input { width: 100%; height: 50px; padding: 0 12px; border: 1px solid #e8e8e8; border-radius: 9px; background: #fff;
    color: #23302a; font: 16px Roboto, system-ui, sans-serif; }
  input[inputmode] { direction: ltr; }
  :dir(rtl) input[inputmode] { text-align: right; }
  input::placeholder { color: #adadad; }
  input:focus { outline: 0; border-color: #0d9d57; box-shadow: 0 0 0 3px #e8f6ef; }
  input[aria-invalid=true] { border-color: #fe3e3e; }
  button { min-height: 44px; border: 0; background: none; color: #0d9d57; cursor: pointer;
    font: 500 15px Roboto, system-ui, sans-serif; }
  button:active { opacity: .6; }
  button:disabled { opacity: .5; }
  button[type=submit] { height: 52px; border-radius: 9px; background: #0d9d57; color: #fff; font-size: 18px; }
  :lang(ar), :lang(ur) { & body { font-size: 16px; line-height: 1.7; } & label { font-size: 14px; }
    & button[type=submit] { font-size: 20px; font-weight: 700; } & h1 { font-weight: 700; } }
  .lost { margin: 0; color: #fe3e3e; font-size: 13px; text-align: center; }
  .end { position: fixed; inset: 0; display: grid; place-content: center; justify-items: center; gap: 16px;
    padding: 32px; background: #f9f9f9; text-align: center; animation: come .2s; }
  .end svg { width: 72px; height: 72px; padding: 18px; border-radius: 36px; background: #0d9d57; fill: none;
    stroke: #fff; stroke-width: 3; stroke-linecap: round; stroke-linejoin: round; }
  .end.failed svg { background: #fe3e3e; }
  .end path { stroke-dasharray: 40; animation: draw .5s .1s both; }
  @keyframes come { from { opacity: 0; } }
  @keyframes draw { from { stroke-dashoffset: 40; } }
  ${style}
</style>
<body>
${body}
<script type="module">
  // In the browser this page is a frame of the app's page, which knows the app's language.
  const phone = parent === window ? { lang: navigator.language } : parent.document.documentElement
  const texts = ${JSON.stringify(texts)}
  const language = ['ar', 'ur'].find((one) => phone.lang.startsWith(one)) ?? 'en'
  const t = (key) => texts[language][key]
  document.documentElement.lang = language
  document.documentElement.dir = language === 'en' ? 'ltr' : 'rtl'
  for (const element of document.querySelectorAll('[data-text]')) element.prepend(t(element.dataset.text))

  const $ = (selector) => document.querySelector(selector)
  const digits = (text) => text.normalize('NFKC').replace(/[٠-٩۰-۹]/g, (one) => one.charCodeAt(0) & 15).replace(/\\D/g, '')

  /** Returns nothing if the request fails: the page then says so, and the customer can try again. */
  async function ask(question) {
    $('.lost')?.remove()
    for (const button of document.querySelectorAll('button')) button.disabled = true
    try {
      const response = await fetch(location.href, {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify(question),
      })
      return await response.json()
    } catch {
      $('button[type=submit]').insertAdjacentHTML('beforebegin', '<p class="lost" role="alert">' + t('lost') + '</p>')
    } finally {
      for (const button of document.querySelectorAll('button')) button.disabled = false
    }
  }

  function end(result, text) {
    const drawing = result.success ? 'M6 19l8 8L30 9' : 'M8 8l20 20M28 8L8 28'
    document.body.insertAdjacentHTML('beforeend',
      '<div class="end" role="status"><svg viewBox="0 0 36 36" aria-hidden="true"><path d="' + drawing + '"/></svg><h1></h1></div>')
    $('.end').classList.toggle('failed', !result.success)
    $('.end h1').textContent = text
    const message = JSON.stringify(result)
    if (window.ReactNativeWebView) ReactNativeWebView.postMessage(message)
    else parent.postMessage(message, '*')
  }
  ${script}
</script>
</html>
`

const lost = {
  en: 'No connection. Please try again.',
  ar: 'لا يوجد اتصال. يرجى المحاولة مرة أخرى.',
  ur: 'کنکشن نہیں ہے۔ براہ کرم دوبارہ کوشش کریں۔',
}

export const addCardPage = page(
  {
    en: {
      number: 'Card number',
      name: 'Name on the card',
      expiry: 'Valid until',
      cvv: 'CVV',
      add: 'Add card',
      sample: 'Fill in a sample card',
      safe: 'Your card is kept safely by the payment service. The app sees only its last digits.',
      added: 'Your card has been added',
      refused: 'The card was not added',
      lost: lost.en,
    },
    ar: {
      number: 'رقم البطاقة',
      name: 'الاسم على البطاقة',
      expiry: 'صالحة حتى',
      cvv: 'رمز الأمان (CVV)',
      add: 'إضافة البطاقة',
      sample: 'تعبئة بطاقة تجريبية',
      safe: 'تُحفظ بطاقتك بأمان لدى خدمة الدفع، ولا يظهر في التطبيق سوى أرقامها الأخيرة.',
      added: 'تمت إضافة بطاقتك',
      refused: 'لم تتم إضافة البطاقة',
      lost: lost.ar,
    },
    ur: {
      number: 'کارڈ نمبر',
      name: 'کارڈ پر نام',
      expiry: 'میعاد',
      cvv: 'CVV',
      add: 'کارڈ شامل کریں',
      sample: 'نمونہ کارڈ بھریں',
      safe: 'آپ کا کارڈ ادائیگی کی سروس کے پاس محفوظ رہتا ہے۔ ایپ کو صرف آخری ہندسے نظر آتے ہیں۔',
      added: 'آپ کا کارڈ شامل ہو گیا',
      refused: 'کارڈ شامل نہیں ہوا',
      lost: lost.ur,
    },
  },
  `.pair { display: grid; grid-template-columns: 1fr 1fr; gap: 12px; }
  .safe { color: #8a938e; font-size: 12px; text-align: center; }`,
  `<form novalidate>
  <label data-text="number"><input name="number" inputmode="numeric" autocomplete="cc-number" maxlength="23" placeholder="0000 0000 0000 0000"></label>
  <label data-text="name"><input name="holder" autocomplete="cc-name" autocapitalize="characters"></label>
  <div class="pair">
    <label data-text="expiry"><input name="expiry" inputmode="numeric" autocomplete="cc-exp" maxlength="7" placeholder="MM/YY"></label>
    <label data-text="cvv"><input name="cvv" inputmode="numeric" autocomplete="cc-csc" maxlength="4" placeholder="000"></label>
  </div>
  <button type="submit" data-text="add"></button>
  <button type="button" class="sample" data-text="sample"></button>
</form>
<p class="safe" data-text="safe"></p>`,
  `
  const brands = [
    ['MADA', /^(588845|440647|446404|968201)/], ['VISA', /^4/], ['MASTERCARD', /^(5[1-5]|2[2-7])/], ['AMEX', /^3[47]/],
    ['JCB', /^35/], ['DINERSCLUB', /^3[068]/], ['DISCOVER', /^6(011|5)/], ['MAESTRO', /^(50|5[6-9]|6)/],
  ]
  const { number, holder, expiry, cvv } = $('form').elements
  const brandOf = (card) => brands.find(([, start]) => start.test(card))?.[0] ?? ''

  $('form').addEventListener('input', ({ target }) => {
    if (target !== holder && target !== expiry) target.value = digits(target.value)
    target.ariaInvalid = null
  })

  $('.sample').addEventListener('click', () => {
    number.value = '4242420000000018'
    holder.value = 'Sample Customer'
    expiry.value = '12/' + String(new Date().getFullYear() + 3).slice(2)
    cvv.value = '123'
    for (const field of [number, holder, expiry, cvv]) field.ariaInvalid = null
  })

  $('form').addEventListener('submit', async (event) => {
    event.preventDefault()
    const cardNumber = number.value
    number.ariaInvalid = String(cardNumber.length < 13)
    holder.ariaInvalid = String(!holder.value.trim())
    expiry.ariaInvalid = String(digits(expiry.value).length !== 4)
    cvv.ariaInvalid = String(cvv.value.length < 3)
    const wrong = $('[aria-invalid=true]')
    if (wrong) return wrong.focus()
    const result = await ask({ cardNumber, cardType: brandOf(cardNumber), cvv: cvv.value })
    if (result) end(result, result.success ? t('added') : t('refused'))
  })`,
)

/** Escapes the text of a customer for use in HTML. */
const asText = (value: string) => value.replace(/[&<>]/g, (letter) => `&#${letter.charCodeAt(0)};`)

export const bankPage = ({ card, amount, mobileNumber }: { card: SavedCard; amount: number; mobileNumber: string }) =>
  page(
    {
      en: {
        title: 'Confirm your payment',
        why: 'Your bank wants to be sure that it is you.',
        to: 'To',
        amount: 'Amount',
        card: 'Card',
        code: 'Code from the text message to',
        wrong: 'This is not the code. Please try again.',
        confirm: 'Confirm',
        cancel: 'Cancel payment',
        paid: 'Payment confirmed',
        refused: 'Payment not completed',
        lost: lost.en,
      },
      ar: {
        title: 'تأكيد الدفع',
        why: 'يريد البنك التأكد من أنك صاحب البطاقة.',
        to: 'إلى',
        amount: 'المبلغ',
        card: 'البطاقة',
        code: 'الرمز المرسل في رسالة نصية إلى',
        wrong: 'الرمز غير صحيح. يرجى المحاولة مرة أخرى.',
        confirm: 'تأكيد',
        cancel: 'إلغاء الدفع',
        paid: 'تم تأكيد الدفع',
        refused: 'لم تكتمل عملية الدفع',
        lost: lost.ar,
      },
      ur: {
        title: 'ادائیگی کی تصدیق کریں',
        why: 'آپ کا بینک یقینی بنانا چاہتا ہے کہ یہ آپ ہی ہیں۔',
        to: 'بنام',
        amount: 'رقم',
        card: 'کارڈ',
        code: 'اس نمبر پر بھیجے گئے پیغام کا کوڈ',
        wrong: 'کوڈ درست نہیں۔ براہ کرم دوبارہ کوشش کریں۔',
        confirm: 'تصدیق کریں',
        cancel: 'ادائیگی منسوخ کریں',
        paid: 'ادائیگی کی تصدیق ہو گئی',
        refused: 'ادائیگی مکمل نہیں ہوئی',
        lost: lost.ur,
      },
    },
    `dl { margin: 20px 0 0; padding: 4px 16px; border-radius: 4px; background: #fff; box-shadow: 0 1px 6px #23302a1a; }
    dl div { display: flex; justify-content: space-between; padding: 12px 0; }
    dl div + div { border-top: 1px solid #e8e8e8; }
    dd { margin: 0; color: #23302a; font-weight: 500; }
    input { letter-spacing: 8px; text-align: center !important; }
    output { color: #fe3e3e; font-size: 13px; font-weight: 400; }
    output:empty { display: none; }`,
    `<h1 data-text="title"></h1>
<p data-text="why"></p>
<dl>
  <div><dt data-text="to"></dt><dd>Tovrak</dd></div>
  <div><dt data-text="amount"></dt><dd dir="ltr">SAR ${amount.toFixed(2)}</dd></div>
  <div><dt data-text="card"></dt><dd dir="ltr">${asText(`${card.cardType} •••• ${card.cardNumber}`)}</dd></div>
</dl>
<form novalidate>
  <label><span data-text="code"> <bdi dir="ltr">${asText(removeCountryCode(mobileNumber))}</bdi></span>
    <input name="code" inputmode="numeric" autocomplete="one-time-code" maxlength="4">
    <output></output></label>
  <button type="submit" data-text="confirm"></button>
  <button type="button" data-text="cancel"></button>
</form>`,
    `
  const { code } = $('form').elements
  const finish = (result) => result && end(result, result.success ? t('paid') : t('refused'))
  code.addEventListener('input', () => {
    code.value = digits(code.value)
    code.ariaInvalid = null
    $('output').textContent = ''
  })
  $('form').addEventListener('submit', async (event) => {
    event.preventDefault()
    const result = code.value ? await ask({ code: code.value }) : { isWrong: true }
    if (!result?.isWrong) return finish(result)
    code.ariaInvalid = 'true'
    if (code.value) $('output').textContent = t('wrong')
    code.select()
  })
  $('button[type=button]').addEventListener('click', async () => finish(await ask({ cancel: 'yes' })))`,
  )
