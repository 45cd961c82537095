import { loadName } from '#/core/language'
import type { LoadType } from '#/core/records'

/** "Paper and cardboard": the catalogue writes its loads small. */
export const loadTitle = (load: LoadType) => loadName(load).replace(/^./, (letter) => letter.toUpperCase())

/** Loads that ask what they are. */
export const isOtherLoad = (load: Pick<LoadType, 'nameen'> | null | undefined) => /other/i.test(load?.nameen ?? '')

/** Loads that ask how many there are. */
export const isPricedByPiece = (load: LoadType | null) => (load?.packetPrice ?? 0) > 0
