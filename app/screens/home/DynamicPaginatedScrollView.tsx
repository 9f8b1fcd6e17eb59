import { startTransition, useRef, useState } from 'react'
import {
  Animated,
  StyleSheet,
  View,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
} from 'react-native'
import { useSelector } from 'react-redux'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { StickyScrollView } from '../../platform/StickyScrollView'
import { heroSectionsWithComboTimeRemaining } from '../../selectors/menus'
import type { Product } from '../../types/catalogue'
import { dynamicHeroHeight, headerHeight, screenHeight } from '../../utils/layoutSizes'
import { CategoryChips } from './CategoryChips'
import { CondenseGridLayout } from './CondenseGridLayout'
import { CustomTransparentHeader, useHeaderSize } from './CustomTransparentHeader'
import { Hero } from './Hero'
import { MenuHeader } from './MenuHeader'
import type { MenuTile } from './MenuTile'
import { ProductCard } from './ProductCard'

const ITEMS_PER_PAGE = 10
/** How near the end of the shown tiles may come before more are drawn. */
const PRELOAD_OFFSET = 2000

type Props = {
  data: MenuTile[]
  onItemPress: (product: Product) => void
  onOrderFlowPress: () => void
}

/** The whole home screen in one scroll: the carousel, the menu's header, which stays in sight, and the tiles. */
export function DynamicPaginatedScrollView({ data, onItemPress, onOrderFlowPress }: Props) {
  const styles = useScrollStyles()
  const heroesLength = useSelector(heroSectionsWithComboTimeRemaining).length
  const headerSize = useHeaderSize().height
  const scrollView = useRef<ScrollView>(null)
  const [scrollY] = useState(() => new Animated.Value(0))
  const [page, setPage] = useState(1)
  const [isHeroInSight, setIsHeroInSight] = useState(true)

  const hasMore = data.length > page * ITEMS_PER_PAGE
  const shown = hasMore ? data.slice(0, (page + 1) * ITEMS_PER_PAGE) : data

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset
    scrollY.setValue(y)
    setIsHeroInSight(y < dynamicHeroHeight)
    if (hasMore && screenHeight + y + PRELOAD_OFFSET >= nativeEvent.contentSize.height) {
      // Scrolling goes on while the new tiles are made.
      startTransition(() => setPage(page + 1))
    }
  }

  return (
    <View style={styles.screen}>
      <CustomTransparentHeader
        onOrderFlowPress={onOrderFlowPress}
        heroesLength={heroesLength}
        scrollY={scrollY}
        onPressLogo={() => scrollView.current?.scrollTo({ y: 0 })}
      />
      <StickyScrollView
        ref={scrollView}
        bounces={false}
        showsVerticalScrollIndicator={false}
        removeClippedSubviews
        scrollEventThrottle={16}
        onScroll={handleScroll}
        above={heroesLength > 0 ? <Hero isInSight={isHeroInSight} /> : <View style={{ height: headerSize }} />}
        stickyTop={headerSize}
        sticky={
          <View style={styles.menuBar}>
            <MenuHeader onOrderFlowPress={onOrderFlowPress} />
            <CategoryChips />
          </View>
        }
      >
        <View style={[styles.tiles, { height: CondenseGridLayout.calculateHeight(shown) }]}>
          {shown.map(({ data: { product, isDiscounted = false }, ...place }, index) => (
            <ProductCard
              key={index}
              {...place}
              product={product}
              showDiscount={isDiscounted}
              onItemPress={onItemPress}
            />
          ))}
        </View>
      </StickyScrollView>
    </View>
  )
}

const useScrollStyles = createPaletteStyles(palette =>
  StyleSheet.create({
    // In a browser the navigator lets the page grow with what is in its flow, and the page itself would scroll.
    screen: { ...StyleSheet.absoluteFill, backgroundColor: palette.cardBackgroundWhite },
    menuBar: { paddingTop: 8, backgroundColor: palette.cardBackgroundWhite },
    // Half a gap at each side.
    tiles: { marginStart: 2.5, marginBottom: headerHeight },
  }),
)
