import type { PlanTermsSection } from '#/account/api'
import { planDay } from '#/contracts/plan/plan'
import { documentPage } from '#/documents/pages/frame'
import { html } from '#/documents/pages/html'
import type { Books } from '../books'
import { printFile } from '../documents/printFile'
import { contractTerms, tripTerms } from '../site/planTerms'
import type { TripPackage } from '../trips/packages'
import type { Contract } from './contracts'

/** What a customer and Tovrak have agreed on, to be saved as a PDF: for contracts and for packages. */
type Agreement = {
  title: Bilingual
  number: string
  customer: string
  facts: [label: Bilingual, value: Bilingual | string][]
  start: string
  end: string
  terms: PlanTermsSection[]
}

type Bilingual = { en: string; ara: string }

const words = {
  number: { en: 'Number', ara: 'الرقم' },
  customer: { en: 'Customer', ara: 'العميل' },
  start: { en: 'First day', ara: 'أول يوم' },
  end: { en: 'Last day', ara: 'آخر يوم' },
}

/** The agreement stands in one of the two languages in which it is signed. */
function agreementPage({ title, terms, ...agreed }: Agreement, language: keyof Bilingual): string {
  const facts: Agreement['facts'] = [
    [words.number, agreed.number],
    [words.customer, agreed.customer],
    ...agreed.facts,
    [words.start, planDay(agreed.start, '/')],
    [words.end, planDay(agreed.end, '/')],
  ]
  return documentPage(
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
</div>
${terms.map((section, index) => {
  const { title, subject } = section[language]
  return html`
<div class="block">
  <div class="medium large">${index + 1}. ${title}</div>
  ${subject.map((clause, at) => html`<div class="cell">${index + 1}.${at + 1} ${clause}</div>`)}
</div>`
})}`,
    language === 'ara',
  )
}

/** The agreement of a contract, in Arabic or in English. */
export function contractAgreement(books: Books, contract: Contract, language: keyof Bilingual) {
  const { contractID, userID, size, city, contractTenure, trucksQty, contractStartDate, contractEndDate } = contract
  const customer = books.user(userID)
  return printFile(
    books,
    contractID,
    agreementPage(
      {
        title: { en: 'Monthly contract', ara: 'عقد شهري' },
        number: contractID,
        customer: customer?.companyName ?? customer?.userName ?? '',
        facts: [
          [
            { en: 'City', ara: 'المدينة' },
            { en: city.eng, ara: city.ar },
          ],
          [
            { en: 'Truck', ara: 'الشاحنة' },
            { en: size.name, ara: size.namear },
          ],
          [{ en: 'Number of trucks', ara: 'عدد الشاحنات' }, String(trucksQty)],
          [{ en: 'Days', ara: 'الأيام' }, String(contractTenure)],
        ],
        start: contractStartDate,
        end: contractEndDate,
        terms: contractTerms,
      },
      language,
    ),
  )
}

/** The agreement of a package of trips. */
export function packageAgreement(books: Books, bought: TripPackage, language: keyof Bilingual) {
  const { tripID, userID, size, city, trips, tripStartDate, tripEndDate } = bought
  const customer = books.user(userID)
  return printFile(
    books,
    tripID,
    agreementPage(
      {
        title: { en: 'Package of trips', ara: 'باقة رحلات' },
        number: tripID,
        customer: customer?.companyName ?? customer?.userName ?? '',
        facts: [
          [
            { en: 'City', ara: 'المدينة' },
            { en: city.eng, ara: city.ar },
          ],
          [
            { en: 'Truck', ara: 'الشاحنة' },
            { en: size.name, ara: size.namear },
          ],
          [{ en: 'Trips', ara: 'الرحلات' }, String(trips)],
        ],
        start: tripStartDate,
        end: tripEndDate,
        terms: tripTerms,
      },
      language,
    ),
  )
}
