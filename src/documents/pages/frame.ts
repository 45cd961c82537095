import { keptTogether } from '#/core/digits'
import { rounded } from '#/core/money'
import type { LocationEntry } from '#/core/records'
import { language, readsRightToLeft, type TextKey, t } from '#/core/translations'
import { html, type Markup, type Part } from '#/documents/pages/html'

/**
 * The frame of every page that the order service turns into a PDF. The service finds the pictures by their relative
 * addresses, and keeps each block of the page on one sheet.
 */
export const documentPage = (title: string, body: Markup, isRightToLeft = readsRightToLeft(language())) =>
  html`<!doctype html>
<html>
<head>
<meta charset="utf-8">
<title>${title}</title>
<link rel="stylesheet" href="https://fonts.googleapis.com/css2?family=Roboto:wght@400;500&display=swap">
<style>
  * { box-sizing: border-box; }
  @page { size: A4; margin: 50px 0 0; }
  @page :first { margin-top: 0; }
  body { margin: 0; padding: 0 25px; color: #23302a; font-family: Roboto, sans-serif; font-size: 13px; line-height: 1.4;
    overflow-wrap: anywhere; }
  body > div { break-inside: avoid; }
  img, svg { flex: none; object-fit: contain; }
  a { color: #0d9d57; }
  .row { display: flex; }
  .apart { display: flex; justify-content: space-between; align-items: center; gap: 10px; }
  .column { display: flex; flex-direction: column; }
  .part { flex: 1; }
  .block { margin-top: 20px; }
  .frame { margin-top: 20px; border: 1px solid #c4ccc8; }
  .over { border-top: 1px solid #c4ccc8; }
  .under { border-bottom: 1px solid #c4ccc8; }
  .beside { border-inline-start: 1px solid #c4ccc8; }
  .dashed { border: 1px dashed #23302a; }
  .dotted { border-inline-start: 1px dotted #8a938e; }
  .cell { padding: 5px 12px; }
  .center { text-align: center; }
  .end { text-align: end; }
  .medium { font-weight: 500; }
  .words { text-transform: capitalize; }
  .capitals { text-transform: uppercase; }
  .small { font-size: 11px; }
  .large { font-size: 16px; }
  .address { display: -webkit-box; -webkit-box-orient: vertical; -webkit-line-clamp: 3; overflow: hidden;
    max-width: 200px; color: #4e4e4e; font-size: 11px; }
</style>
</head>
<body dir="${isRightToLeft ? 'rtl' : 'ltr'}">
${body}
</body>
</html>`.text

export const line = (label: TextKey, value: string | number) =>
  html`<div>${t(label)} : ${keptTogether(String(value ?? ''))}</div>`

/** A row of a table. `columns` holds the style of each column, with its share of the width. */
export const tableRow = (columns: string[], cells: Part[], look = '') =>
  html`<div class="row ${look}">${cells.map(
    (cell, column) => html`<div class="cell" style="${columns[column]}">${rounded(cell)}</div>`,
  )}</div>`

const ring = html`<svg width="11" height="11" viewBox="0 0 11 11"><path fill="#8a938e" d="${[
  'M5.5 0a5.5 5.5 0 1 0 0 11a5.5 5.5 0 1 0 0 -11z',
  'M5.5 2a3.5 3.5 0 1 1 0 7a3.5 3.5 0 1 1 0 -7z',
]}"/></svg>`
const pin = html`<svg width="11" height="15" viewBox="0 0 11 15"><path fill="#0d9d57" d="${[
  'M5.5 0A5.5 5.5 0 0 0 0 5.5C0 9.5 5.5 15 5.5 15S11 9.5 11 5.5A5.5 5.5 0 0 0 5.5 0z',
  'M5.5 3.5a2 2 0 1 1 0 4a2 2 0 1 1 0 -4z',
]}"/></svg>`

type Way = { pickupLocation: LocationEntry[]; targetLocation: LocationEntry[] }

/** The route of an order, from the pick-up point to the last stop. */
export const routeList = ({ pickupLocation: [pickup], targetLocation }: Way, start = t('Start'), stop = t('Stop')) => {
  if (!pickup) throw new Error('The order has no pick-up point.')
  return [pickup, ...targetLocation].map(
    ({ city, address }, index) => html`
<div class="row" style="gap: 8px">
  <div class="small" style="min-width: 45px; padding: 4px 0 0">${index === 0 ? start : `${stop} ${index}`}</div>
  <div class="column" style="padding: 6px 0 0">${
    index === targetLocation.length
      ? pin
      : html`${ring}<div class="row part"><div style="padding: 0 2.5px"></div><div class="dotted"></div></div>`
  }</div>
  <div style="padding: 0 0 12px"><div class="large">${city}</div><div class="address">${keptTogether(address)}</div></div>
</div>`,
  )
}
