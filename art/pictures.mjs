import { createRequire } from 'node:module'
import { arabicLogo, badge, latinLogo, sign, whiteLogo } from './brand.mjs'
import { carton, disc, hills, line, palm, path, person, pin, place, rect, skin, text, tower } from './parts.mjs'
import { colour, light, placeTruck } from './truck.mjs'

const require = createRequire(import.meta.url)
const glyphs = require('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/MaterialIcons.json')
const brands = require('@expo/vector-icons/build/vendor/react-native-vector-icons/glyphmaps/FontAwesome.json')

const grey = '#868686'
const amber = '#B27708'
const paleAmber = '#FFF0D3'

const images = 'src/assets/images'
const picture = (name, width, height, svg) => ({ file: `${images}/${name}`, width, height, svg })

// An icon of the icon font that the screens use too. `size` includes its margins.
const glyph = (name, size, fill, x = 0, y = 0, family = 'MaterialIcons', table = glyphs) =>
  `<text x="${x + size / 2}" y="${y + size}" font-family="${family}" font-size="${size}" fill="${fill}" text-anchor="middle">&#${table[name]};</text>`
const brandGlyph = (name, size, fill, x, y) => glyph(name, size, fill, x, y, 'FontAwesome', brands)

// An icon without margins, since the screens add their own. Those that reach into the margins take a `scale` of 1.
const glyphIcon = (file, size, name, fill, scale = 1.14) =>
  picture(file, size, size, glyph(name, size * scale, fill, (size * (1 - scale)) / 2, (size * (1 - scale)) / 2))
const discIcon = (file, size, name, fill, ground, share = 0.54) =>
  picture(
    file,
    size,
    size,
    disc(size / 2, size / 2, size / 2, ground) +
      glyph(name, size * share, fill, (size * (1 - share)) / 2, (size * (1 - share)) / 2),
  )

const fitted = (drawing, width, height) => {
  const scale = Math.min(width / drawing.width, height / drawing.height)
  return place((width - drawing.width * scale) / 2, (height - drawing.height * scale) / 2, scale, drawing.svg)
}

const brandPictures = [
  picture('croppedLogo.png', 200, 65, fitted(latinLogo, 200, 65)),
  picture('croppedLogoUrdu.png', 200, 55.5, fitted(arabicLogo, 200, 55.5)),
  picture('whiteLogoNoBG.png', 140, 33, fitted(whiteLogo, 140, 33)),
]

const appIcon = (name, size, svg) => ({ file: `src/assets/icons/${name}`, width: size, height: size, svg, scale: 1 })
const centredSign = (scale) => place(512 - 50 * scale, 512 - 54.7 * scale, scale, sign())
const appIcons = [
  appIcon('icon.png', 1024, rect(0, 0, 1024, 1024, colour.green) + centredSign(9.4)),
  appIcon('adaptive-foreground.png', 1024, centredSign(6.6)),
  appIcon('adaptive-monochrome.png', 1024, centredSign(6.6).replace(colour.yellow, colour.white)),
  appIcon('favicon.png', 64, place(0, 0, 0.64, badge)),
]

const tabs = Object.entries({
  home: 'home',
  orders: 'receipt-long',
  support: 'support-agent',
  wallet: 'account-balance-wallet',
}).flatMap(([tab, name]) => [
  glyphIcon(`${tab}_at.png`, 19, name, colour.green),
  glyphIcon(`${tab}_iat.png`, 19, name, grey),
])

const menu = [
  glyphIcon('usertop.png', 22, 'person', colour.green),
  glyphIcon('geartop.png', 22, 'settings', colour.green),
  glyphIcon('hearttop.png', 22, 'favorite', colour.green),
  glyphIcon('monthlyContractgrey.png', 22, 'description', colour.green),
]

const mapTile = (satellite) => {
  const [ground, park, street, water] = satellite
    ? ['#3F5B45', '#5E7F4D', '#C9C6AE', '#2F5D78']
    : ['#EDF2EC', '#CFE8C8', colour.white, '#BFDDF0']
  return (
    `<clipPath id="tile">${rect(0, 0, 35, 35, '#000', 5)}</clipPath><g clip-path="url(#tile)">` +
    rect(0, 0, 35, 35, ground) +
    rect(19, 3, 12, 10, park, 1) +
    path('M0 25Q8 22 12 35H0Z', water) +
    (satellite
      ? [
          [4, 5],
          [10, 4],
          [5, 13],
          [22, 26],
          [28, 27],
          [27, 19],
        ]
          .map(([x, y]) => rect(x, y, 4, 4, '#A9A58B', 0.5))
          .join('')
      : '') +
    line('M0 19H35M15.5 0V35', street, satellite ? 1.4 : 3) +
    line('M-2 31Q18 27 37 10', satellite ? '#E7D9A0' : colour.yellow, satellite ? 2 : 3.6) +
    '</g>'
  )
}

const scene = (width, height, { sky = colour.tint, far = '#CDE9DA', road = '#DDE5E0' } = {}) =>
  rect(0, 0, width, height, sky, 8) +
  hills(width, height - 18, far) +
  rect(0, height - 18, width, 18, road) +
  line(`M8 ${height - 8}H${width}`, colour.white, 2, 'stroke-dasharray="14 12"')

const cards = [
  picture('book_now_image_n.png', 120, 50, placeTruck({ size: 'dyna' }, { width: 120, height: 50 })),
  discIcon('trip_package_image_n.png', 40, 'archive', colour.green, colour.tint, 0.55),
  discIcon('contract_image_n.png', 40, 'event-repeat', amber, paleAmber, 0.55),
  picture(
    'FullOrder.png',
    320,
    130,
    `<clipPath id="card">${rect(0, 0, 320, 130, '#000', 8)}</clipPath><g clip-path="url(#card)">${scene(320, 130)}` +
      disc(262, 34, 14, colour.yellow) +
      palm(30, 113, 1.1) +
      palm(292, 112, 0.8) +
      placeTruck({ size: 'trailer' }, { x: 54, y: 122, width: 214 }) +
      '</g>',
  ),
  picture(
    'ExpressOrderImg.png',
    320,
    130,
    `<clipPath id="card">${rect(0, 0, 320, 130, '#000', 8)}</clipPath><g clip-path="url(#card)">${scene(320, 130, { sky: '#FFF6E3', far: '#F8E2B6', road: '#E9E2D3' })}` +
      line('M60 44Q150-10 262 46', colour.green, 2.5, 'stroke-dasharray="2 8"') +
      pin(262, 56, 1.1) +
      disc(60, 48, 6, colour.white) +
      disc(60, 48, 3.4, colour.green) +
      carton(24, 120, 30) +
      carton(56, 120, 22) +
      carton(30, 90, 18) +
      placeTruck({ size: 'pickup', type: 'closed' }, { x: 110, y: 122, width: 128 }) +
      carton(262, 120, 26) +
      '</g>',
  ),
]

const worker = person(14, 27, 1, { helmet: true })
const crew =
  person(14, 20.5, 0.58, { helmet: true, shirt: colour.deep }) +
  place(0, 0, 1, disc(7, 8.8, 5.6, colour.white) + path('M-1 21V17q0-5 5-5H10q5.5 0 5.5 5v4Z', colour.white)) +
  person(7, 20.5, 0.62, { helmet: true })

const company =
  tower(20, 84, 30, 44, colour.deep, colour.mint) +
  tower(70, 84, 30, 36, colour.deep, colour.mint) +
  tower(42, 84, 36, 64, colour.green, colour.white) +
  rect(55, 72, 10, 12, colour.ink, 1) +
  rect(10, 84, 100, 3, colour.ink, 1.5)

const people = [
  picture('labour.png', 28, 28, worker),
  picture('labours.png', 21, 21, crew),
  picture(
    'user.png',
    120,
    100,
    disc(60, 50, 44, colour.tint) +
      `<clipPath id="round">${disc(60, 50, 44, '#000')}</clipPath><g clip-path="url(#round)">${person(60, 96, 2.7)}</g>`,
  ),
  picture('corporation.png', 120, 100, disc(60, 50, 44, colour.tint) + company),
  picture(
    'defaultPic.png',
    110,
    110,
    rect(0, 0, 110, 110, '#E3ECE7') +
      person(55, 112, 3.1, { shirt: '#9DB5A8', hair: '#7C9487' }).replaceAll(skin, '#C4D3CA'),
  ),
]

const mapSheet =
  path('M14 48 50 38V98L14 108Z', '#E1EFE6') +
  path('M50 38 90 48V108L50 98Z', colour.tint) +
  path('M90 48 126 38V98L90 108Z', '#E1EFE6') +
  line('M14 92Q40 70 62 84T126 58', colour.yellow, 5) +
  line('M24 60 46 54M98 88 118 82', colour.white, 4)
const places = [
  picture(
    'location.png',
    140,
    120,
    `${mapSheet}<ellipse cx="70" cy="82" rx="14" ry="4" fill="${colour.ink}" opacity=".16"/>${pin(70, 82, 2.2)}`,
  ),
  picture(
    'gps.png',
    140,
    120,
    disc(70, 60, 52, colour.tint) +
      disc(70, 60, 36, '#CDEBDB') +
      disc(70, 60, 30, 'none', `stroke="${colour.green}" stroke-width="5"`) +
      line('M70 14V34M70 86V106M24 60H44M96 60H116', colour.green, 5) +
      disc(70, 60, 11, colour.yellow),
  ),
  picture('standardView.png', 35, 35, mapTile(false)),
  picture('satelliteView.png', 35, 35, mapTile(true)),
  picture(
    'favorite.png',
    13,
    16,
    place(
      -3.6,
      -2,
      0.85,
      path(
        'M17 11v6.97l-5-2.14-5 2.14V5h6V3H7c-1.1 0-2 .9-2 2v16l7-3 7 3V11h-2zm4-4h-2v2h-2V7h-2V5h2V3h2v2h2v2z',
        colour.green,
      ),
    ),
  ),
  glyphIcon('favoriteGreen.png', 20, 'favorite', colour.green),
  picture(
    'google_maps.png',
    24,
    24,
    rect(1, 1, 22, 22, '#E8F0E9', 5) +
      line('M1 17 23 8', colour.yellow, 4) +
      line('M7 1V23', colour.white, 2.5) +
      pin(14, 19, 0.58, '#EA4335'),
  ),
  picture(
    'truckLocation.png',
    50,
    50,
    disc(25, 25, 24, colour.white, `stroke="${colour.green}" stroke-width="2"`) +
      placeTruck({ size: 'dyna' }, { x: 7, y: 33, width: 36 }),
  ),
]

const alerts = [
  picture(
    'success.png',
    36,
    36,
    disc(18, 18, 16, colour.white) + line('M11 18.5 16 23.5 25.5 13.5', colour.green, 3.4),
  ),
  picture('checked.png', 54, 54, disc(27, 27, 27, colour.green) + line('M16 28 24 36 39 20', colour.white, 5)),
  picture(
    'Try_again.png',
    200,
    200,
    path('M48 92a26 26 0 0 1 8-51 36 36 0 0 1 68-8 30 30 0 0 1 24 59Z', 'rgba(255,255,255,.2)') +
      line('M76 56Q100 38 124 56M85 67Q100 56 115 67', colour.white, 6) +
      disc(100, 78, 5, colour.white) +
      line('M74 84 126 34', colour.yellow, 6) +
      placeTruck({ size: 'dyna', paint: light }, { x: 26, y: 172, width: 124 }) +
      rect(10, 172, 180, 4, 'rgba(255,255,255,.5)', 2) +
      path('M160 172 168 142H174L182 172Z', colour.yellow) +
      rect(163.5, 154, 15, 6, colour.white),
  ),
  picture(
    'noAnswer.png',
    120,
    120,
    path('M26 56a16 16 0 0 1 5-31 22 22 0 0 1 42-5 18 18 0 0 1 14 36Z', colour.tint) +
      line('M45 34Q59 23 73 34M50.5 41Q59 35 67.5 41', colour.mint, 4) +
      disc(59, 47.5, 3, colour.mint) +
      line('M44 51 75 21', colour.yellow, 4) +
      placeTruck({ size: 'dyna' }, { x: 14, y: 104, width: 78 }) +
      rect(6, 104, 108, 2.5, colour.mint, 1) +
      path('M98 104 103 86H107L112 104Z', colour.yellow) +
      rect(100.5, 93.5, 9, 3.5, colour.white),
  ),
]

// Pictures for empty lists.
const onDisc = (name, svg) => picture(`${name}.png`, 120, 120, disc(60, 60, 54, colour.tint) + svg)
const emptyLists = [
  onDisc(
    'noTransactions',
    rect(38, 24, 44, 50, colour.white, 4) +
      line('M46 34H64M46 42H74', colour.mint, 3.6) +
      rect(24, 50, 72, 44, colour.green, 8) +
      rect(24, 58, 72, 5, colour.deep) +
      rect(74, 68, 26, 16, colour.deep, 8) +
      disc(83, 76, 3.6, colour.yellow),
  ),
  onDisc(
    'noNotices',
    disc(60, 34, 5.5, colour.green) +
      path('M50 92a10 10 0 0 0 20 0Z', colour.yellow) +
      path('M37 78V58a23 23 0 0 1 46 0V78l7 9q2 4-3 4H33q-5 0-3-4Z', colour.green) +
      line('M46 58a14 14 0 0 1 8-12', colour.mint, 3.6) +
      path('M90 18a11 11 0 1 0 9 17a9 9 0 0 1-9-17Z', colour.yellow) +
      disc(76, 20, 2, colour.mint) +
      disc(100, 50, 2, colour.mint),
  ),
  onDisc(
    'noInvoices',
    rect(34, 18, 48, 76, colour.white, 4) +
      rect(42, 27, 16, 6, colour.green, 2) +
      line('M43 43H73M43 51H73M43 59H60', colour.mint, 3.6) +
      rect(64, 66, 10, 5, colour.yellow, 1.5) +
      rect(18, 100, 84, 2.5, colour.mint, 1) +
      placeTruck({ size: 'dyna' }, { x: 40, y: 100, width: 58 }),
  ),
  onDisc(
    'noMonths',
    rect(28, 32, 64, 60, colour.white, 7) +
      path('M28 50V39q0-7 7-7H85q7 0 7 7V50Z', colour.green) +
      line('M44 26V37M76 26V37', colour.ink, 4) +
      [0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10]
        .map((day) =>
          rect(36 + (day % 4) * 13, 57 + Math.floor(day / 4) * 11, 8, 7, day === 6 ? colour.yellow : colour.mint, 1.5),
        )
        .join(''),
  ),
]

const tiles = [
  glyphIcon('calendar.png', 20, 'calendar-month', colour.green),
  discIcon('addAmount.png', 44, 'add-card', colour.green, colour.tint),
  discIcon('statement.png', 44, 'receipt-long', amber, paleAmber),
  glyphIcon('delete.png', 20, 'delete-outline', '#FE3E3E'),
  glyphIcon('credit.png', 18, 'request-quote', colour.green),
  glyphIcon('wallet.png', 18, 'account-balance-wallet', colour.green),
  glyphIcon('invoice.png', 20, 'receipt-long', colour.green),
  glyphIcon('phoneBook.png', 22, 'contacts', colour.green, 1),
  glyphIcon('download.png', 20, 'file-download', colour.green),
  glyphIcon('Order/mobile.png', 18, 'credit-card', colour.green),
  glyphIcon('Order/money.png', 18, 'payments', colour.green, 1),
  glyphIcon('Order/track.png', 18, 'near-me', colour.green),
  picture(
    'pdf.png',
    60,
    60,
    path('M12 4H38L50 16V54q0 3-3 3H12q-3 0-3-3V7q0-3 3-3Z', '#F4F6F5') +
      path('M38 4 50 16H41q-3 0-3-3Z', '#CBD6D0') +
      rect(4, 30, 38, 17, '#FE3E3E', 3) +
      text('PDF', 23, 43, 13, colour.white),
  ),
]

const orders = [
  picture(
    'Order/delivery.png',
    240,
    110,
    hills(240, 96, colour.tint) +
      rect(8, 96, 224, 3, '#CBD6D0', 1.5) +
      line('M8 48H40M0 62H30M14 76H38', '#CDE9DA', 4) +
      placeTruck({ size: 'dyna' }, { x: 56, y: 96, width: 130 }) +
      pin(212, 94, 1.4),
  ),
  picture(
    'Order/driver.png',
    240,
    110,
    rect(8, 96, 224, 3, '#CBD6D0', 1.5) +
      [46, 36, 26].map((radius, index) => disc(120, 50, radius, ['#F1F9F5', colour.tint, '#CDEBDB'][index])).join('') +
      `<clipPath id="face">${disc(120, 50, 26, '#000')}</clipPath><g clip-path="url(#face)">${person(120, 78, 1.7)}</g>` +
      placeTruck({ size: 'pickup' }, { x: 6, y: 96, width: 62 }) +
      placeTruck({ size: 'dyna' }, { x: 168, y: 96, width: 64 }),
  ),
]

const boxPicture = (name, size) => picture(name, 40, 30, carton(20 - size / 2, 28, size))
const contracts = [
  picture(
    'building.png',
    120,
    60,
    tower(8, 58, 24, 34, 'rgba(255,255,255,.45)', colour.green) +
      tower(88, 58, 24, 28, 'rgba(255,255,255,.45)', colour.green) +
      tower(30, 58, 28, 50, colour.white, colour.green) +
      tower(60, 58, 26, 42, 'rgba(255,255,255,.75)', colour.green),
  ),
  picture(
    'monthlyContract.png',
    320,
    130,
    `<clipPath id="card">${rect(0, 0, 320, 130, '#000', 8)}</clipPath><g clip-path="url(#card)">${scene(320, 130)}` +
      rect(20, 22, 76, 72, colour.white, 6) +
      rect(20, 22, 76, 18, colour.green, 6) +
      rect(20, 32, 76, 8, colour.green) +
      Array.from({ length: 15 }, (_, index) =>
        rect(
          27 + (index % 5) * 13,
          47 + Math.floor(index / 5) * 14,
          9,
          9,
          [6, 7, 8].includes(index) ? colour.yellow : colour.tint,
          2,
        ),
      ).join('') +
      placeTruck({ size: 'lorry' }, { x: 120, y: 122, width: 172 }) +
      '</g>',
  ),
  boxPicture('smallBox.png', 14),
  boxPicture('mediumBox.png', 20),
  boxPicture('largeBox.png', 27),
]

const letterDisc = (name, letter, family) =>
  picture(
    name,
    36,
    36,
    disc(18, 18, 18, colour.tint) +
      text(letter, 18, family === 'Arabic' ? 23 : 24.5, family === 'Arabic' ? 20 : 18, colour.green, { family }),
  )
const settings = [
  glyphIcon('Settings/language_icon.png', 24, 'language', colour.green),
  glyphIcon('Settings/user_icon.png', 24, 'person-outline', colour.green),
  glyphIcon('Settings/privacy-policy.png', 24, 'privacy-tip', colour.green, 1),
  glyphIcon('Settings/terms_icon.png', 24, 'description', colour.green),
  glyphIcon('Settings/logout_icon.png', 24, 'logout', colour.green),
  letterDisc('arabic_language_logo.png', 'ع', 'Arabic'),
  letterDisc('english_language_logo.png', 'En', 'Roboto'),
  letterDisc('urdu_language_logo.png', 'ٹ', 'Arabic'),
]

const wordMark = (name, words, fill, size, options) =>
  picture(name, 44, 18, text(words, 22, 9 + size * 0.36, size, fill, options))
const payments = [
  wordMark('visa.png', 'VISA', '#1A1F71', 17.5, { family: 'RobotoItalic', spacing: -0.5 }),
  wordMark('mada.png', 'mada', '#1172B6', 16, { spacing: -0.3 }),
  wordMark('amex.png', 'AMEX', '#016FD0', 15),
  wordMark('diners.png', 'Diners', '#0F4C81', 14.5),
  wordMark('discover.png', 'Discover', '#E2711D', 11),
  picture(
    'jcb.png',
    44,
    18,
    ['#0B5CAD', '#D3233A', '#138A43']
      .map(
        (fill, index) =>
          rect(5 + index * 11.6, 1, 10.8, 16, fill, 3) + text('JCB'[index], 10.4 + index * 11.6, 13, 11, colour.white),
      )
      .join(''),
  ),
  picture(
    'mastercard.png',
    44,
    18,
    disc(17, 9, 8.5, '#EB001B') +
      disc(27, 9, 8.5, '#F79E1B') +
      path('M22 2.13a8.5 8.5 0 0 1 0 13.74 8.5 8.5 0 0 1 0-13.74Z', '#FF5F00'),
  ),
  picture(
    'maestro.png',
    44,
    18,
    disc(17, 9, 8.5, '#0099DF') +
      disc(27, 9, 8.5, '#ED0006') +
      path('M22 2.13a8.5 8.5 0 0 1 0 13.74 8.5 8.5 0 0 1 0-13.74Z', '#6C6BBD'),
  ),
  picture(
    'stcPay.png',
    28,
    28,
    text('stc', 14, 13, 15.5, '#4F008C', { spacing: -0.4 }) + text('pay', 14, 24, 13.5, '#4F008C', { spacing: -0.3 }),
  ),
  picture(
    'applePay.png',
    44,
    20,
    brandGlyph('apple', 17, '#000', 0.5, 0) + text('Pay', 17, 16, 15.5, '#000', { anchor: 'start', spacing: -0.3 }),
  ),
  picture(
    'applebutton.png',
    343,
    50,
    rect(0, 0, 343, 50, '#000', 9) +
      brandGlyph('apple', 23, colour.white, 142, 10.5) +
      text('Pay', 165, 32.5, 22, colour.white, { anchor: 'start', spacing: -0.3 }),
  ),
  picture(
    'googleLogo.jpg',
    24,
    24,
    rect(0, 0, 24, 24, colour.white) +
      [
        ['#EA4335', 'M5.07 8A8 8 0 0 1 17.66 6.34'],
        ['#FBBC05', 'M5.07 16A8 8 0 0 1 5.07 8'],
        ['#34A853', 'M17.14 18.13A8 8 0 0 1 5.07 16'],
        ['#4285F4', 'M12.2 12H20A8 8 0 0 1 17.14 18.13'],
      ]
        .map(([stroke, d]) => `<path d="${d}" fill="none" stroke="${stroke}" stroke-width="3.6"/>`)
        .join(''),
  ),
  picture(
    'powered_by_google_on_white.png',
    144,
    18,
    text('powered by', 17, 13, 11, grey, { anchor: 'start' }) +
      `<text x="77" y="14" font-family="Roboto" font-size="16">${[...'Google'].map((letter, index) => `<tspan fill="${['#4285F4', '#EA4335', '#FBBC05', '#4285F4', '#34A853', '#EA4335'][index]}">${letter}</tspan>`).join('')}</text>`,
  ),
  picture('whatsAppIcon.png', 80, 80, disc(40, 40, 38, '#25D366') + brandGlyph('whatsapp', 54, colour.white, 13, 5)),
]

// The pages of invoices load these pictures from the local services.
const invoiceLogos = ['wallet', 'credit', 'stcPay', 'applePay', 'Order/money', 'Order/mobile'].map((name) => {
  const { width, height, svg } = [...tiles, ...payments].find(({ file }) => file === `${images}/${name}.png`)
  return { file: `services/media/logo/${name.split('/').at(-1)}.png`, width, height, svg }
})
const invoicePictures = [{ ...brandPictures[0], file: 'services/media/logo/logo.png' }, ...invoiceLogos]

export const pictures = [
  ...invoicePictures,
  ...brandPictures,
  ...appIcons,
  ...tabs,
  ...menu,
  ...cards,
  ...people,
  ...places,
  ...alerts,
  ...emptyLists,
  ...tiles,
  ...orders,
  ...contracts,
  ...settings,
  ...payments,
]
