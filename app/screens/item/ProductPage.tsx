import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { DOUBLE_TAP } from '../../platform/doubleTap'
import { goBack } from '../../platform/navigation'
import { isNewProductPageDesignEnabled } from '../../selectors/configuration'
import { getProductOptions } from '../../selectors/itemOptions'
import type { RootState } from '../../state/rootReducer'
import type { CartItem } from '../../types/groupOrders'
import { getSelectedServerComboChoices } from '../../utils/comboSections'
import { getSelectedServerOptions } from '../../utils/itemOptions'
import { ItemCard } from './classic/ItemCard'
import { MenuItemCard } from './MenuItemCard'
import { useConfiguredLine } from './useConfiguredLine'
import type { Item } from './useItem'

type Props = {
  item: Item
  /** Runs when the page has been left. */
  onButtonPress: () => void
  onNutritionView: () => void
}

type Source = {
  /** The line of the basket whose choices come along; 0 for a new item. */
  lineId: number
  /** What the edited item of a shared cart was chosen with. */
  ordered?: Pick<CartItem, 'choices' | 'comboChoices'>
}

/** What both designs take, whichever basket the item is for. */
export type PageProps = Props & {
  onCloseItem: () => void
  /** The options and sections are there to be drawn. */
  isReady: boolean
}

const none: never[] = []

/** Combos have the classic page alone. */
export function ProductPage({ lineId, ordered, ...props }: Props & Source) {
  const { product, variationItem } = props.item
  const sections = product.sections ?? none
  const isNewDesign = !!useSelector(isNewProductPageDesignEnabled) && sections.length === 0
  const canBeChanged = useSelector(
    (state: RootState) =>
      getProductOptions(state, product.id).length > 0 &&
      (isNewDesign || getProductOptions(state, variationItem.id).length > 0),
  )
  const options = canBeChanged ? (variationItem.options ?? none) : none
  const { isReady, forgetChoices } = useConfiguredLine({
    lineId,
    options: ordered ? getSelectedServerOptions(options, ordered) : options,
    sections: ordered ? getSelectedServerComboChoices(ordered.comboChoices, sections) : sections,
  })
  const onCloseItem = () => {
    goBack()
    // The page slides away with its choices on it. Until then no tap counts.
    setTimeout(forgetChoices, DOUBLE_TAP)
  }
  const Page = isNewDesign ? MenuItemCard : ItemCard
  return (
    <View style={usePageStyles().page}>
      <Page {...props} onCloseItem={onCloseItem} isReady={isReady} />
    </View>
  )
}

const usePageStyles = createPaletteStyles(palette => ({ page: { flex: 1, backgroundColor: palette.white } }))
