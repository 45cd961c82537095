import {
  Children,
  type ReactElement,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react'
import { View } from 'react-native'
import { listeners } from '#/core/listeners'
import { isReaderOn } from '#/ui/focus'
import { isFromPress } from '#/ui/lastPress'
import { dropLateTouch } from '#/ui/lateTouch'
import { Recover } from '#/ui/Recover'
import { doubleTapMs, stillMs } from '#/ui/theme'

/**
 * Rows that can move by themselves. For half a second after a row has come, gone or changed its height, the rows from
 * there on take no presses: the finger was meant for another one. Rows that are added at the end move nothing. If the
 * customer's own press has moved them, as when a card opens, they only ignore the second press of a double tap. Not so
 * where a row has gone: the next one offers the same button, and a slow second tap would cancel the next order too. The
 * rows above it rest as well, since they move down if the list was scrolled to its end.
 *
 *   <Rows>{cards.map((card) => <CardRow key={card.id} … />)}</Rows>
 */
export function Rows({ children }: { children: ReactNode }) {
  const rows = Children.toArray(children) as ReactElement[]
  const moves = useMoves(rows.map(({ key }) => String(key)))
  return rows.map((row, index) => (
    <StillRow key={row.key} index={index} moves={moves}>
      {row}
    </StillRow>
  ))
}

/** Tells each `StillRow` of a list from which row on the list has moved, and whether it has become shorter. */
export function useMoves(keys: string[]) {
  const [moves] = useState(() => listeners<[from: number, isShorter?: boolean]>())
  const held = useRef(keys)
  useLayoutEffect(() => {
    const before = held.current
    held.current = keys
    const from = before.findIndex((key, index) => key !== keys[index])
    if (from >= 0) moves.tell(from, keys.length < before.length)
  })
  return moves
}

type StillRowProps = { index: number; moves: ReturnType<typeof useMoves>; children: ReactNode }

/** A row of a list with `useMoves`. Its children are not drawn again when it moves. */
export function StillRow({ index, moves, children }: StillRowProps) {
  /** Set while the row takes no presses. */
  const [rest, setRest] = useState<{ ms: number }>()
  const height = useRef(0)
  const onMove = useEffectEvent((from: number, isShorter = false) => {
    if ((index < from && !isShorter) || isReaderOn()) return
    const ms = isFromPress() && !isShorter ? doubleTapMs : stillMs
    setRest((rest) => ({ ms: Math.max(ms, rest?.ms ?? 0) }))
  })
  useLayoutEffect(() => moves.add((...move) => onMove(...move)), [moves])
  useEffect(() => {
    if (!rest) return
    const timer = setTimeout(() => setRest(undefined), rest.ms)
    return () => clearTimeout(timer)
  }, [rest])
  return (
    <View
      {...(rest && moved)}
      {...dropLateTouch}
      onLayout={({ nativeEvent: { layout } }) => {
        // A hidden screen has the height 0.
        if (height.current && layout.height && height.current !== layout.height) moves.tell(index)
        height.current = layout.height
      }}
    >
      <Recover>{children}</Recover>
    </View>
  )
}

/** Screen readers and keyboards still reach the buttons. */
const moved = { pointerEvents: 'box-only', testID: 'moved' } as const
