import { useState } from 'react'
import type { MenuEntry } from '../../../types/catalogue'

/**
 * The general menu stands there until that of the delivery area is loaded, which may lay out the same dishes otherwise.
 * Whoever looks at them finds each where it was, with the new words and prices.
 */
export function useSteadyPlaces(entries: MenuEntry[], isInSight: boolean) {
  const [known, setKnown] = useState({ entries, placed: entries })
  if (entries === known.entries) return known.placed
  const isSame =
    entries.length === known.placed.length &&
    entries.every(({ product }, index) => product.id === known.placed[index]?.product.id)
  const placed = isInSight && isSame ? entries.map((entry, index) => keepPlace(entry, known.placed[index])) : entries
  setKnown({ entries, placed })
  return placed
}

const sizes = ['width', 'height', 'filterWidth', 'filterHeight'] as const

/** A picture is made for the size of its tile: of another one the old picture stays, too. */
function keepPlace(entry: MenuEntry, place = entry): MenuEntry {
  if (sizes.every(size => entry[size] === place[size])) return entry
  return { ...place, product: entry.product, isDiscounted: entry.isDiscounted }
}
