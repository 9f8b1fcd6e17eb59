/*
 * Lays out the product page as a scrolling part with the order controls fixed in a bar below it.
 * Picture, texts, allergens and burn time come first, then the combo sections, then nutrition,
 * variations and options. Combo sections and options are read from the store, not from item, and
 * both wait for isReady. The navigation bar of a combo and the sections work together through
 * useSectionScroll, which ties each section's id to its view.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSelector } from 'react-redux'
import { BottomBar } from '../../../components/BottomBar'
import { Allergens, AllergensPopup } from '../../../components/item/Allergens'
import { StickyScrollView } from '../../../platform/StickyScrollView'
import { getNonBasketLineComboSections } from '../../../selectors/comboSections'
import { isDynamicComboEnabled } from '../../../selectors/configuration'
import type { ProductComboSection } from '../../../types/catalogue'
import { AvailabilityNotice } from '../AvailabilityNotice'
import { ComboSection } from '../combo/ComboSection'
import { NAV_BAR_OVERLAP, NavBarCombo } from '../combo/NavBarCombo'
import { useAllergenData } from '../facts'
import { ItemImage } from '../ItemImage'
import { OrderControls } from '../OrderControls'
import type { PageProps } from '../ProductPage'
import { useSectionScroll } from '../useSectionScroll'
import { AboutProduct } from './AboutProduct'
import { DietaryInfo } from './DietaryInfo'
import { Nutrition } from './Nutrition'
import { Options } from './Options'
import { Variations } from './Variations'

/**
 * One shared empty list, so that the fallback is the same array on each render. It must not be
 * changed in place, as it serves all pages at once.
 */
const none: ProductComboSection[] = []

/** The classic design of the product page, and the only one for combos. Its order controls stand below what scrolls. */
export function ItemCard({ item, isReady, onButtonPress, onNutritionView, onCloseItem }: PageProps) {
  const { top } = useSafeAreaInsets()
  const { product, variationItem } = item
  // Decided by the sections of the product, not by those in the store, so the page knows it is a
  // combo before isReady and also when combos are switched off.
  const isProductCombo = (product.sections ?? none).length > 0
  const areCombosEnabled = useSelector(isDynamicComboEnabled)
  const configured = useSelector(getNonBasketLineComboSections)
  // All three conditions must hold before the store's sections are drawn. Before isReady the list
  // is empty, so no choices are offered that have not been set up for this item. With combos
  // switched off a combo page still shows its picture, texts and controls.
  const sections = isProductCombo && areCombosEnabled && isReady ? configured : none
  // The scroll ref goes to the scroll view, start to the block above the sections, and hold(id) to
  // each section's view. A press in the navigation bar calls scrollTo with the same id, so both
  // must use section.id.
  const { scroll, start, hold, scrollTo } = useSectionScroll<number>()

  // The top inset is added as padding because the page itself reaches under the status bar. The
  // sticky bar needs at least two sections: with a single one there is nothing to jump between.
  return (
    <View style={[styles.page, { paddingTop: top }]}>
      <StickyScrollView
        ref={scroll}
        style={styles.scroll}
        contentContainerStyle={styles.content}
        showsVerticalScrollIndicator={false}
        isSteady={false}
        stickyTop={0}
        above={
          <View ref={start} style={styles.about}>
            <ItemImage
              imageUrl={variationItem.imageUrl}
              oneTimeSchedule={product.oneTimeSchedule}
              isProductCombo={isProductCombo}
              onCloseItem={onCloseItem}
              productId={variationItem.id}
              productQuantity={item.quantity}
            />
            <AboutProduct item={item} />
            <AvailabilityNotice product={variationItem} />
            <ProductAllergens item={item} />
            <DietaryInfo product={product} isProductCombo={isProductCombo} />
          </View>
        }
        sticky={
          sections.length > 1 && (
            <NavBarCombo sections={sections} onSectionPress={id => scrollTo(id, NAV_BAR_OVERLAP)} />
          )
        }
      >
        {sections.map(section => (
          <View key={section.id} ref={hold(section.id)}>
            <ComboSection section={section} />
          </View>
        ))}
        <View style={styles.details}>
          <Nutrition product={variationItem} isProductCombo={isProductCombo} onOpen={onNutritionView} />
          <Variations itemVariations={item.itemVariations} changeVariation={item.changeVariation} />
          {isReady && <Options />}
        </View>
      </StickyScrollView>
      <BottomBar>
        <OrderControls item={item} isReady={isReady} onButtonPress={onButtonPress} />
      </BottomBar>
    </View>
  )
}

function ProductAllergens({ item }: Pick<PageProps, 'item'>) {
  // Taken from the variation, so another version of the dish can bring other allergens. The same
  // list feeds the short row and the popup.
  const allergenData = useAllergenData(item.variationItem)
  const [isOpen, setIsOpen] = useState(false)
  // With no allergens neither the row nor the popup is drawn. The return stands after both hooks
  // so that their order holds when the list fills or empties.
  if (allergenData.length === 0) return null
  return (
    <>
      <Allergens allergenData={allergenData} onPress={() => setIsOpen(true)} />
      {isOpen && <AllergensPopup allergenData={allergenData} onClose={() => setIsOpen(false)} />}
    </>
  )
}

/**
 * Both page and scroll have flex 1: the scroll view takes the height that the bottom bar leaves,
 * which keeps the order controls in view.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  scroll: { flex: 1 },
  content: { paddingHorizontal: 10, paddingTop: 10, paddingBottom: 40 },
  about: { gap: 12, paddingBottom: 12 },
  details: { gap: 20, marginTop: 20 },
})
