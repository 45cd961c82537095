import { keptTogether } from '#/core/digits'
import { riyals } from '#/core/money'
import ara from '#/core/translations/ara.json' with { type: 'json' }
import en from '#/core/translations/en.json' with { type: 'json' }
import { documentPage } from '#/documents/pages/frame'
import { html } from '#/documents/pages/html'
import { planDay } from '#/plans/plan'
import type { Books } from '../books'
import type { Contract } from '../contracts/contracts'
import { printFile } from '../documents/printFile'
import type { TripPackage } from '../trips/packages'
import { vat } from '../vat'

/** The agreement on a monthly contract or a package of trips, which customers can save as a PDF. */
type Agreement = {
  title: Bilingual
  number: string
  /** Rows that only this kind of plan has. */
  facts: Fact[]
  start: string
  end: string
}

type Bilingual = { en: string; ara: string }
type Fact = [label: Bilingual, value: Bilingual | string]

const words = {
  number: { en: 'Number', ara: 'الرقم' },
  customer: { en: 'Customer', ara: 'العميل' },
  city: { en: 'City', ara: 'المدينة' },
  truck: { en: 'Truck', ara: 'الشاحنة' },
  start: { en: 'First day', ara: 'أول يوم' },
  end: { en: 'Last day', ara: 'آخر يوم' },
}

const inBoth = (key: keyof typeof en & keyof typeof ara): Bilingual => ({ en: en[key], ara: ara[key] })
const amount = (riyals: number): Bilingual => ({
  en: `${riyals.toFixed(2)} ${en.SR}`,
  ara: `${riyals.toFixed(2)} ${ara.SR}`,
})

/** A mode without a name of its own is the number of a saved card. */
const paymentNames: Record<string, Bilingual> = {
  wallet: inBoth('Wallet'),
  stcpay: inBoth('STC_PAY'),
  applepay: inBoth('Apple_pay'),
}
const paidBy = (modes: string[]): Bilingual => {
  const names = modes.map((mode) => paymentNames[mode] ?? { en: 'Card', ara: ara.card })
  return { en: names.map(({ en }) => en).join(' + '), ara: names.map(({ ara }) => ara).join(' + ') }
}

/** Makes the PDF. Agreements exist only in English and Arabic. */
function printAgreement(
  books: Books,
  { userID, city, size, totalPrice, vatAmount, paymentMode }: Contract | TripPackage,
  { title, number, ...agreed }: Agreement,
  language: keyof Bilingual,
) {
  const customer = books.user(userID)
  const facts: Fact[] = [
    [words.number, number],
    [words.customer, keptTogether(customer?.companyName ?? customer?.userName)],
    [words.city, { en: city.eng, ara: city.ar ?? city.eng }],
    [words.truck, { en: size.name, ara: size.namear ?? size.name }],
    ...agreed.facts,
    [words.start, planDay(agreed.start, '/')],
    [words.end, planDay(agreed.end, '/')],
    [inBoth('Sub_Total'), amount(riyals(totalPrice, -vatAmount))],
    [{ en: `${en.VAT} (${vat}%)`, ara: `${ara.VAT} (${vat}%)` }, amount(vatAmount)],
    [inBoth('Total'), amount(totalPrice)],
    [inBoth('Payment_Mode'), paidBy(paymentMode)],
  ]
  const page = documentPage(
    title[language],
    html`
<div class="apart under" style="padding: 25px 0 15px">
  <img src="../../../logo/logo.png" width="180" height="58" alt="Tovrak">
  <div class="medium" style="font-size: 20px">${title[language]}</div>
</div>
<div class="frame">
  ${facts.map(
    ([label, value]) => html`
<div class="row under">
  <div class="part cell">${label[language]}</div>
  <div class="part cell medium beside">${typeof value === 'string' ? value : value[language]}</div>
</div>`,
  )}
</div>`,
    language === 'ara',
  )
  return printFile(books, number, page)
}

export const contractAgreement = (books: Books, contract: Contract, language: keyof Bilingual) =>
  printAgreement(
    books,
    contract,
    {
      title: { en: 'Monthly contract', ara: 'عقد شهري' },
      number: contract.contractID,
      facts: [
        [{ en: 'Number of trucks', ara: 'عدد الشاحنات' }, String(contract.trucksQty)],
        [{ en: 'Days', ara: 'الأيام' }, String(contract.contractTenure)],
        [{ en: 'Area', ara: 'النطاق' }, inBoth(contract.withinCity ? 'Within_the_city' : 'Within_city_OutSide_City')],
      ],
      start: contract.contractStartDate,
      end: contract.contractEndDate,
    },
    language,
  )

export const packageAgreement = (books: Books, bought: TripPackage, language: keyof Bilingual) =>
  printAgreement(
    books,
    bought,
    {
      title: { en: 'Package of trips', ara: 'باقة رحلات' },
      number: bought.tripID,
      facts: [[{ en: 'Trips', ara: 'الرحلات' }, String(bought.trips)]],
      start: bought.tripStartDate,
      end: bought.tripEndDate,
    },
    language,
  )
