import { useEffect, useState } from 'react'
import { askMaps } from '#/core/askMaps'
import { ifAnswered, whileHere } from '#/core/client'
import { config } from '#/core/config'
import { DropDownHolder } from '#/core/DropDownHolder'
import { useLatest, useScreenState } from '#/core/screen'
import { t } from '#/core/translations'
import type { PlaceChoice } from '#/places/geocoder'
import { placeFromMapLink } from '#/places/mapLink'
import { randomId } from '#/platform/randomId'

export type Prediction = {
  place_id: string
  reference: string
  description: string
  structured_formatting: { main_text: string; secondary_text?: string }
}

type AutocompleteReply = { status: string; predictions: Prediction[] }

/** Finds what the customer types. A name gets suggestions. The place of a pasted map link is chosen at once. */
export function useSearch(choose: (choice: PlaceChoice) => void) {
  const [state, set] = useScreenState({
    pickupLocInput: null as string | null,
    /** The suggestions of the last answer; null before the first answer. */
    predictions: null as Prediction[] | null,
    /** Whether the current text is still being looked up. */
    isSearching: false,
  })
  const latest = useLatest()
  // Once the customer has left the screen, late answers choose nothing.
  useEffect(() => () => void latest(), [latest])
  /** The map service counts all requests with the same token as one search. */
  const [sessiontoken] = useState(randomId)

  const inputHandler = (text: string) => {
    const isLatest = latest()
    const isLink = text.includes('http')
    const isSearching = isLink || text.length >= 2
    set({ pickupLocInput: text || null, isSearching })
    if (isLink) void openPastedLink(text, isLatest)
    else if (isSearching) void autocompletePlaces(text, isLatest)
  }

  const autocompletePlaces = async (input: string, isLatest: () => boolean) => {
    const reply = await ifAnswered(askMaps<AutocompleteReply>('place/autocomplete', { input, sessiontoken }))
    if (!isLatest()) return
    set({ isSearching: false })
    if (!reply) return
    const { status, predictions } = reply
    if (status === 'OK') return set({ predictions })
    if (!['ZERO_RESULTS', 'OVER_QUERY_LIMIT', 'UNKNOWN_ERROR'].includes(status)) return
    set({ predictions: [] })
    if (status === 'OVER_QUERY_LIMIT') DropDownHolder.alert('error', t('Please_try_again_after_sometime'))
    if (status === 'UNKNOWN_ERROR') DropDownHolder.alert('error', t('Please_try_again'))
  }

  /** A shared link is a short one. Opening it gives the full address, which holds the place. */
  const openPastedLink = async (link: string, isLatest: () => boolean) => {
    const page = await whileHere(fetch(link.trim())).catch(() => undefined)
    if (!isLatest()) return
    const place = page?.ok ? placeFromMapLink(page.url, config.MAP_LINKS_HOST) : undefined
    if (place) choose(place)
    else invalidUrlHandler()
  }

  const invalidUrlHandler = () => {
    set({ pickupLocInput: null, isSearching: false })
    DropDownHolder.alert('error', 'Please provide valid url')
  }

  return { ...state, inputHandler }
}
