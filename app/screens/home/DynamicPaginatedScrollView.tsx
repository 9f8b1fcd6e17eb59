import { useCallback, useEffect, useRef, useState } from 'react'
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
import { getSelectedFilter } from '../../selectors/configuration'
import { heroSectionsWithComboTimeRemaining, isHeroSectionAwaited } from '../../selectors/menus'
import type { Product } from '../../types/catalogue'
import { dynamicHeroHeight, headerHeight, screenHeight } from '../../utils/layoutSizes'
import { CategoryChips } from './CategoryChips'
import { CondenseGridLayout } from './CondenseGridLayout'
import { CustomTransparentHeader, useHeaderSize } from './CustomTransparentHeader'
import { Hero } from './Hero'
import { MenuHeader } from './MenuHeader'
import { MENU_SIDE, type MenuTile } from './MenuTile'
import { MenuTiles, type MenuTilesControls } from './MenuTiles'
import { useBottomSpace } from './useBottomSpace'

/** The least height of the menu's header with its chips. */
const MENU_BAR = 90

type Props = {
  data: MenuTile[]
  onItemPress: (product: Product) => void
  onOrderFlowPress: () => void
}

/** The whole home screen in one scroll: the carousel, the menu's header, which stays in sight, and the tiles. */
export function DynamicPaginatedScrollView({ data, onItemPress, onOrderFlowPress }: Props) {
  const styles = useScrollStyles()
  const heroesLength = useSelector(heroSectionsWithComboTimeRemaining).length
  const isHeroAwaited = useSelector(isHeroSectionAwaited)
  const headerSize = useHeaderSize().height
  const bottomSpace = useBottomSpace()
  const filter = useSelector(getSelectedFilter)

  const scrollView = useRef<ScrollView>(null)
  const menuTiles = useRef<MenuTilesControls>(null)
  const lastY = useRef(0)
  /** From there on the menu's header stays in its place. */
  const menuY = useRef(0)
  const [scrollY] = useState(() => new Animated.Value(0))
  const [isHeroInSight, setIsHeroInSight] = useState(true)

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { y } = nativeEvent.contentOffset
    lastY.current = y
    const isInSight = y < dynamicHeroHeight
    // Each change draws the header again; below the carousel its colours stay.
    if (isInSight || isHeroInSight) scrollY.setValue(y)
    setIsHeroInSight(isInSight)
    menuTiles.current?.showFrom(y - menuY.current)
  }

  // A new category begins with its first tiles. Whoever still looks at the carousel stays there.
  useEffect(() => {
    if (lastY.current > menuY.current) scrollView.current?.scrollTo({ y: menuY.current, animated: false })
  }, [filter])

  const scrollToTop = useCallback(() => scrollView.current?.scrollTo({ y: 0 }), [])

  // The place of all tiles is kept free, so that a long throw doesn't stop at the last one that is made. Even a short
  // menu leaves its header where it stands.
  const tilesHeight = Math.max(
    CondenseGridLayout.calculateHeight(data),
    screenHeight - headerSize - MENU_BAR - headerHeight,
  )

  return (
    <View style={styles.screen}>
      <CustomTransparentHeader
        onOrderFlowPress={onOrderFlowPress}
        heroesLength={heroesLength}
        scrollY={scrollY}
        onPressLogo={scrollToTop}
      />
      <StickyScrollView
        ref={scrollView}
        testID="menu"
        bounces={false}
        showsVerticalScrollIndicator={false}
        removeClippedSubviews
        scrollEventThrottle={16}
        contentContainerStyle={{ paddingBottom: bottomSpace }}
        onScroll={handleScroll}
        above={
          <View onLayout={({ nativeEvent }) => (menuY.current = nativeEvent.layout.height - headerSize)}>
            {heroesLength > 0 ? (
              <Hero isInSight={isHeroInSight} />
            ) : (
              // The menu must not give way under the finger when the carousel comes after it.
              <View style={{ height: isHeroAwaited ? dynamicHeroHeight : headerSize }} />
            )}
          </View>
        }
        stickyTop={headerSize}
        sticky={
          <View style={styles.menuBar}>
            <MenuHeader onOrderFlowPress={onOrderFlowPress} />
            <CategoryChips />
          </View>
        }
      >
        <View style={[styles.tiles, { height: tilesHeight }]}>
          <MenuTiles ref={menuTiles} tiles={data} onItemPress={onItemPress} />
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
    tiles: { marginStart: MENU_SIDE, marginBottom: headerHeight },
  }),
)
