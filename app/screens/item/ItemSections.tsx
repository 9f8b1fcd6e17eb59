import { View } from 'react-native'
import { useSelector } from 'react-redux'
import type { RootState } from '../../state/rootReducer'
import { AllergensInfo } from './AllergensInfo'
import { CustomizeOptions, hasShownOptions } from './CustomizeOptions'
import { DietaryInfoSection } from './DietaryInfoSection'
import type { SectionName } from './NutritionalAndAllergenInfo'
import { NutritionalInfo } from './NutritionalInfo'
import { ProductUpsellSection } from './ProductUpsellSection'
import { Section } from './Section'
import { SimilarItems } from './SimilarItems'
import { useDietaryInfo } from './useDietaryInfo'
import type { Item } from './useItem'
import { VariationSection } from './VariationSection'

type Props = { item: Item; isReady: boolean; hold: (name: SectionName) => (view: View | null) => void }

/** What can be changed about the dish, and what it is made of. */
export function ItemSections({ item, isReady, hold }: Props) {
  const { product, variationItem, similarItems, itemVariations, suggestedProducts } = item
  const hasOptions = useSelector((state: RootState) => hasShownOptions(state, product.id))
  const dietary = useDietaryInfo(product)
  const showTitle = [similarItems, itemVariations, suggestedProducts].some(({ length }) => length > 0) || hasOptions
  return (
    <Section showTitle={showTitle}>
      {similarItems.length > 0 && (
        <SimilarItems product={product} items={similarItems} onChange={item.handleSimilarItemChange} />
      )}
      {(itemVariations.length > 0 || hasOptions) && (
        <View style={tiles}>
          <VariationSection itemVariations={itemVariations} changeVariation={item.changeVariation} />
          {hasOptions && isReady && <CustomizeOptions />}
        </View>
      )}
      <ProductUpsellSection item={item} />
      <View ref={hold('nutrition')}>
        <NutritionalInfo product={variationItem} />
      </View>
      <AllergensInfo reff={hold('allergens')} product={variationItem} />
      {dietary.isShown && (
        <View ref={hold('dietary')}>
          <DietaryInfoSection {...dietary} />
        </View>
      )}
    </Section>
  )
}

const tiles = { flexDirection: 'row', flexWrap: 'wrap', gap: 12 } as const
