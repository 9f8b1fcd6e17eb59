import { useCallback, useRef, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useHasLargeLetters } from '../../hooks/useHasLargeLetters'
import { StickyScrollView } from '../../platform/StickyScrollView'
import { PAGE_FOOT } from '../../utils/layoutSizes'
import { AvailabilityNotice } from './AvailabilityNotice'
import { ItemImage } from './ItemImage'
import { ItemSections } from './ItemSections'
import { NutritionalAndAllergenInfo, type SectionName } from './NutritionalAndAllergenInfo'
import { OrderControls } from './OrderControls'
import { ProductHead } from './ProductHead'
import type { PageProps } from './ProductPage'
import { useDietaryInfo } from './useDietaryInfo'
import { useSectionScroll } from './useSectionScroll'

/** The new design of the product page. Its order controls stay at the top of the screen. */
export function MenuItemCard({ item, isReady, onButtonPress, onCloseItem }: PageProps) {
  const { top } = useSafeAreaInsets()
  const styles = useMenuItemCardStyles()
  const { product, variationItem } = item
  const { isShown: hasDietaryInfo } = useDietaryInfo(product)
  const [isStuck, setIsStuck] = useState(false)
  const stickyY = useRef(0)
  // In large letters the whole head would cover most of what can be chosen.
  const isHeadHigh = useHasLargeLetters()
  const orderControls = <OrderControls newIPPDesign item={item} isReady={isReady} onButtonPress={onButtonPress} />

  const { scroll, start, hold, scrollTo } = useSectionScroll<SectionName>()
  const controls = useRef<View>(null)
  const showSection = useCallback(
    (name: SectionName) =>
      // Below the controls, which lie over the upper end of the page.
      controls.current?.measureInWindow((_x, _top, _width, height) =>
        scrollTo(name, name === 'nutrition' ? Math.max(200, height) : height),
      ),
    [scrollTo],
  )

  return (
    <StickyScrollView
      ref={scroll}
      style={styles.page}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => setIsStuck(nativeEvent.contentOffset.y >= stickyY.current)}
      isSteady={false}
      stickyTop={top}
      above={
        <View ref={start} onLayout={({ nativeEvent }) => (stickyY.current = nativeEvent.layout.height - top)}>
          <ItemImage
            isImmersiveDesign
            imageUrl={variationItem.transparentImageUrl}
            oneTimeSchedule={product.oneTimeSchedule}
            onCloseItem={onCloseItem}
            productId={variationItem.id}
            productQuantity={item.quantity}
          />
          {isHeadHigh && <ProductHead item={item} />}
        </View>
      }
      sticky={
        <View ref={controls} style={[{ marginTop: -top, paddingTop: top }, isStuck ? styles.stuck : styles.free]}>
          {isHeadHigh ? (
            <View style={styles.controls}>{orderControls}</View>
          ) : (
            <ProductHead item={item}>{orderControls}</ProductHead>
          )}
        </View>
      }
    >
      <AvailabilityNotice product={variationItem} style={styles.notice} />
      <NutritionalAndAllergenInfo product={variationItem} hasDietaryInfo={hasDietaryInfo} onPress={showSection} />
      <ItemSections item={item} isReady={isReady} hold={hold} />
    </StickyScrollView>
  )
}

const useMenuItemCardStyles = createPaletteStyles(palette => ({
  page: { flex: 1 },
  content: { paddingBottom: PAGE_FOOT },
  notice: { marginBottom: 12, marginHorizontal: 20 },
  controls: { paddingHorizontal: 20, paddingVertical: 12 },
  // Its empty upper end lies over what stands above.
  free: { pointerEvents: 'box-none' },
  stuck: { backgroundColor: palette.white, boxShadow: `0 4px 8px ${palette.black10}` },
}))
