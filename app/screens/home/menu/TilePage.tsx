import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { getObstacles } from '../../../selectors/schedules'
import type { Product } from '../../../types/catalogue'
import { CondenseGridLayout } from './CondenseGridLayout'
import type { MenuTile } from './MenuTile'
import { ProductCard } from './ProductCard'

export const TILES_PER_PAGE = 5

type Props = {
  tiles: MenuTile[]
  page: number
  obstacles: ReturnType<typeof getObstacles>
  country: string | undefined
  onItemPress: (product: Product) => void
}

/**
 * Some tiles of the menu in a view of their own: new ones are then drawn and laid out without a look at the old ones.
 */
export const TilePage = memo(function TilePage({ tiles, page, obstacles, country, onItemPress }: Props) {
  const own = tiles.slice(page * TILES_PER_PAGE, (page + 1) * TILES_PER_PAGE)
  if (own.length === 0) return null
  const top = Math.min(...own.map(({ y }) => y))
  return (
    <View style={[styles.page, { top, height: CondenseGridLayout.calculateHeight(own) - top }]}>
      {own.map(({ y, data: { product, isDiscounted = false }, ...place }, index) => (
        <ProductCard
          key={index}
          {...place}
          y={y - top}
          product={product}
          obstacle={obstacles[product.id]}
          country={country}
          showDiscount={isDiscounted}
          onItemPress={onItemPress}
        />
      ))}
    </View>
  )
})

/** A browser then leaves out the pages that are far from sight. The shadows of the tiles reach beyond their page. */
const drawnInSight = { contentVisibility: 'auto', overflowClipMargin: 4 }

// A high tile reaches into the next page, which must not take its touches.
const styles = StyleSheet.create({
  page: { position: 'absolute', start: 0, end: 0, pointerEvents: 'box-none', ...drawnInSight },
})
