import { memo, useCallback } from 'react'
import { ModificationOption } from './ModificationOption'
import type { Item } from './useItem'

/** The dish in other versions, of which at most one is chosen. */
export const VariationSection = memo(function VariationSection({
  itemVariations,
  changeVariation,
}: Pick<Item, 'itemVariations' | 'changeVariation'>) {
  const toggle = useCallback((productId: number) => changeVariation({ productId }), [changeVariation])
  return itemVariations.map(({ productId, name, imageUrl, iconImage, isSelected, inStock }) => (
    <ModificationOption
      key={productId}
      id={productId}
      title={name}
      imageUrl={imageUrl || iconImage}
      isActive={isSelected}
      // What an edited line holds can still be given up.
      disabled={!inStock && !isSelected}
      onToggle={toggle}
    />
  ))
})
