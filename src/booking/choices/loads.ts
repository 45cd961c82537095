import { loadName } from '#/core/language'
import type { LoadType } from '#/core/records'

/** The name of a load with a capital first letter: "Paper and cardboard". The catalogue writes it small. */
export const loadTitle = (load: LoadType) => loadName(load).replace(/^./, (letter) => letter.toUpperCase())

/** Whether the load needs a description. */
export const isOtherLoad = (load: Pick<LoadType, 'nameen'> | null | undefined) => /other/i.test(load?.nameen ?? '')

/** Whether the load needs a number of pieces. */
export const isPricedByPiece = (load: LoadType | null) => (load?.packetPrice ?? 0) > 0
