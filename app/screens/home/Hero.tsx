import { useIsFocused, useNavigation } from '@react-navigation/native'
import type { StackNavigationProp } from '@react-navigation/stack'
import { memo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { Carousel, type CarouselPanGesture, type CarouselRef } from 'react-native-reanimated-carousel'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { getAllProductsById } from '../../selectors/catalogue'
import { getFilters } from '../../selectors/configuration'
import { heroSectionsWithComboTimeRemaining } from '../../selectors/menus'
import { expireComboFromHeroSection } from '../../state/menus'
import type { HeroItem } from '../../types/catalogue'
import type { RootRoutes } from '../../types/routes'
import { SECOND } from '../../utils/durations'
import { dynamicHeroHeight, screenWidth } from '../../utils/layoutSizes'
import { DynamicHeroPage } from './DynamicHeroPage'
import { DynamicHeroPagination } from './DynamicHeroPagination'
import { getItemAction } from './getItemAction'

const INTERVAL = 4 * SECOND

/** The pictures on top of the menu. They turn by themselves while somebody can see them. */
export const Hero = memo(function Hero({ isInSight }: { isInSight: boolean }) {
  const navigation = useNavigation<StackNavigationProp<RootRoutes>>()
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const isFocused = useIsFocused()
  const entries = useSelector(heroSectionsWithComboTimeRemaining)
  const products = useSelector(getAllProductsById)
  const filters = useSelector(getFilters)
  const carousel = useRef<CarouselRef>(null)
  const isReducedMotion = useReducedMotion()
  const [activeSlide, setActiveSlide] = useState(0)
  if (entries.length === 0) return null

  function getLabel({ productId, label }: HeroItem, index: number) {
    const name = productId
      ? products[productId]?.name
      : filters.find(({ category }) => category === label)?.name[locale]
    return name ?? t('labels.offer', { number: index + 1, count: entries.length })
  }

  const hasSeveral = entries.length > 1
  const isTurning = hasSeveral && isFocused && isInSight && !isReducedMotion
  return (
    <View style={styles.hero}>
      <Carousel
        ref={carousel}
        data={entries}
        keyExtractor={({ id }) => String(id)}
        itemSize={screenWidth}
        style={styles.hero}
        loop={hasSeveral}
        scrollEnabled={hasSeveral}
        autoplay={isTurning}
        autoplayInterval={INTERVAL}
        animation={{ type: 'timing', duration: 300 }}
        onConfigurePanGesture={leaveScrollingToThePage}
        onSnapToItem={setActiveSlide}
        renderItem={({ item, index }) => (
          <DynamicHeroPage
            item={item}
            label={getLabel(item, index)}
            isUrgent={index === 0}
            onItemPress={getItemAction(item, navigation, dispatch)}
            expireHeroItem={() => item.productId && dispatch(expireComboFromHeroSection(item.productId))}
          />
        )}
      />
      {hasSeveral && (
        <DynamicHeroPagination
          entries={entries.length}
          activeSlide={activeSlide}
          interval={isTurning ? INTERVAL : undefined}
          onPress={index => carousel.current?.scrollTo({ index, animated: true })}
        />
      )}
    </View>
  )
})

function leaveScrollingToThePage(gesture: CarouselPanGesture) {
  gesture.config.touchAction = 'pan-y'
  gesture.activeOffsetX([-10, 10]).failOffsetY([-10, 10])
}

const styles = StyleSheet.create({ hero: { width: screenWidth, height: dynamicHeroHeight } })
