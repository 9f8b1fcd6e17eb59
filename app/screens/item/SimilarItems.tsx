/*
 * Draws a row of pills that act as one radio group, for switching between a dish and its siblings.
 * The choice is not kept here: a press reports the dish through onChange, and the pills change
 * once the parent passes a new product.
 */
import { memo } from 'react'
import { View } from 'react-native'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'
import type { Product } from '../../types/catalogue'

/**
 * The items are the siblings without the product itself. The two are joined into one list keyed by
 * id, so a product that also stood in items would appear twice under the same key.
 */
type Props = { product: Product; items: Product[]; onChange: (product: Product) => void }

/** The dish and its siblings. The one that leads the group stands first, wherever the page was opened. */
export const SimilarItems = memo(function SimilarItems({ product, items, onChange }: Props) {
  const styles = useSimilarItemsStyles()
  // With a leading dish A and a sibling B, a page on A gives [A, B], and a page on B gives
  // [...[A], B], which is the same order. A product that does not lead goes behind all its
  // siblings.
  return (
    <View role="radiogroup" style={styles.bar}>
      {(product.defaultItem ? [product, ...items] : [...items, product]).map(item => {
        // Comparing by reference is enough, since the product object itself was put into the list.
        // Copying the entries before this step would leave no pill checked.
        const isShown = item === product
        return (
          <Touchable
            key={item.id}
            accessibilityRole="radio"
            aria-checked={isShown}
            onPress={() => {
              // Pressing the pill that is already shown does nothing, so the parent is told of
              // real changes only.
              if (!isShown) onChange(item)
            }}
            style={[styles.pill, isShown && styles.shownPill]}
          >
            <Text numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.text, isShown && styles.shownText]}>
              {item.shortName || item.name}
            </Text>
          </Touchable>
        )
      })}
    </View>
  )
})

/**
 * The pills share the width equally through flex, whatever their names. Names are therefore held
 * to one line and their enlargement is limited to 1.3.
 */
const useSimilarItemsStyles = createPaletteStyles(palette => ({
  bar: { flexDirection: 'row', padding: 3, borderWidth: 1, borderRadius: 40, borderColor: palette.dullWhite },
  pill: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 12,
    borderRadius: 40,
    backgroundColor: palette.white,
  },
  shownPill: { backgroundColor: palette.deepRed },
  text: { ...text.body, ...text.medium, color: palette.maroon },
  shownText: { color: palette.white },
}))
