import { memo } from 'react'
import { View } from 'react-native'
import { CardRow } from '../../../components/CardRow'
import { SectionHead } from '../../../components/SectionHead'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { VariationIcon } from '../../../icons/VariationIcon'
import { text } from '../../../theme/text'
import type { Item } from '../useItem'

/** The dish in other versions, side by side. */
export const Variations = memo(function Variations({
  itemVariations,
  changeVariation,
}: Pick<Item, 'itemVariations' | 'changeVariation'>) {
  const { t } = useTranslateText()
  const styles = useVariationsStyles()
  if (itemVariations.length === 0) return null
  return (
    <View>
      <SectionHead title={t('itemScreen.variations')} />
      <CardRow contentContainerStyle={styles.row}>
        {itemVariations.map(variation => {
          const { name, productId, imageUrl, iconImage, inStock, isSelected } = variation
          return (
            <Touchable
              key={productId}
              testID={`variation-${name}`}
              accessibilityRole="checkbox"
              aria-checked={isSelected}
              // What an edited line holds can still be given up.
              disabled={!inStock && !isSelected}
              onPress={() => changeVariation(variation)}
              style={[styles.pill, isSelected && styles.selected, !inStock && styles.soldOut]}
            >
              <View style={[styles.frame, isSelected && styles.selectedFrame]}>
                <VariationIcon size={50} iconImage={imageUrl || iconImage} />
              </View>
              <Text numberOfLines={2} style={[styles.name, isSelected && styles.selectedName]}>
                {name}
              </Text>
            </Touchable>
          )
        })}
      </CardRow>
    </View>
  )
})

const useVariationsStyles = createPaletteStyles(palette => ({
  row: { gap: 12, paddingVertical: 8 },
  pill: {
    width: 80,
    minHeight: 150,
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: 6,
    paddingBottom: 16,
    borderWidth: 1,
    borderRadius: 40,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  selected: { borderColor: palette.deepRed, backgroundColor: palette.deepRed },
  soldOut: { opacity: 0.5 },
  frame: {
    width: 66,
    height: 66,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 33,
    backgroundColor: palette.beige,
  },
  selectedFrame: { backgroundColor: palette.white },
  name: { ...text.caption, ...text.medium, textAlign: 'center', color: palette.maroon },
  selectedName: { color: palette.white },
}))
