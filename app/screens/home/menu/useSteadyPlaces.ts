import { useState } from 'react'
import type { MenuEntry } from '../../../types/catalogue'

/**
 * The general menu stands there until that of the delivery area is loaded, which may lay out the same dishes otherwise.
 * While they are in sight, each stays where it was and only gets its new words and prices. Once they were out of sight,
 * behind another screen or category, each takes its new place.
 */
export function useSteadyPlaces(entries: MenuEntry[], category: string, isInSight: boolean) {
  const [known, setKnown] = useState({ entries, category, placed: entries })
  const isSteady = isInSight && category === known.category
  if (entries === known.entries && (isSteady || known.placed === entries)) return known.placed
  const isSame =
    entries.length === known.placed.length &&
    entries.every(({ product }, index) => product.id === known.placed[index]?.product.id)
  const placed = isSteady && isSame ? entries.map((entry, index) => keepPlace(entry, known.placed[index])) : entries
  setKnown({ entries, category, placed })
  return placed
}

const sizes = ['width', 'height', 'filterWidth', 'filterHeight'] as const

/** A picture is made for the size of its tile: of another one the old picture stays, too. */
function keepPlace(entry: MenuEntry, place = entry): MenuEntry {
  if (sizes.every(size => entry[size] === place[size])) return entry
  return { ...place, product: entry.product, isDiscounted: entry.isDiscounted }
}
