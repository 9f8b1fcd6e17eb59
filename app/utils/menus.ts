import type { MenuEntry } from '../types/catalogue'
import { ALL_FILTER } from './catalogue'

/** A product with sections is a combo. */
export const isCombo = ({ product }: MenuEntry) => !!product.sections?.length

/** One category of a menu, in its own order. The whole menu stays as the server has laid it out. */
export function filterMenuItems(entries: MenuEntry[], category: string) {
  if (category === ALL_FILTER) return entries
  const byProduct = new Map<number, MenuEntry>()
  for (const entry of entries) {
    const { id, filterCategories } = entry.product
    if (filterCategories?.includes(category) && !byProduct.has(id)) byProduct.set(id, entry)
  }
  return [...byProduct.values()].sort((one, other) => one.product.filterOrder - other.product.filterOrder)
}
