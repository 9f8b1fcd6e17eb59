import { useIsFocused } from '@react-navigation/native'
import { memo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import { useReducedMotion } from 'react-native-reanimated'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../../contexts/locale'
import { getNameIn } from '../../../i18n/names'
import { isKeyboardFocus } from '../../../platform/keyboardFocus'
import { useScreenReader } from '../../../platform/screenReader'
import { getAllProductsById } from '../../../selectors/catalogue'
import { heroSectionsWithComboTimeRemaining } from '../../../selectors/hero'
import { getFilters } from '../../../selectors/menus'
import type { HeroItem } from '../../../types/catalogue'
import { SECOND } from '../../../utils/durations'
import { screenWidth } from '../../../utils/layoutSizes'
import { CarouselPage, useCarousel } from './carousel'
import { DynamicHeroPage } from './DynamicHeroPage'
import { DynamicHeroPagination } from './DynamicHeroPagination'

const INTERVAL = 4 * SECOND

/** The pictures on top of the menu. They turn by themselves while somebody can see them. */
export const Hero = memo(function Hero({ isInSight }: { isInSight: boolean }) {
  const { t, locale } = useTranslateText()
  const isFocused = useIsFocused()
  const entries = useSelector(heroSectionsWithComboTimeRemaining)
  const products = useSelector(getAllProductsById)
  const filters = useSelector(getFilters)
  const isReducedMotion = useReducedMotion()
  const isReadOut = useScreenReader()
  const [hasFocus, setHasFocus] = useState(false)
  // Nobody could hear to its end, or press with a keyboard, what turns away.
  const isTurning = entries.length > 1 && isFocused && isInSight && !isReducedMotion && !isReadOut && !hasFocus
  const interval = isTurning ? INTERVAL : undefined
  const carousel = useCarousel(entries.length, interval)
  if (entries.length === 0) return null

  function getLabel({ productId, label }: HeroItem, index: number) {
    const name = productId
      ? products[productId]?.name
      : getNameIn(filters.find(({ category }) => category === label)?.name, locale)
    return name || t('labels.offer', { number: index + 1, count: entries.length })
  }

  return (
    <View style={styles.hero} onFocus={() => setHasFocus(isKeyboardFocus())} onBlur={() => setHasFocus(false)}>
      <GestureDetector gesture={carousel.drag} touchAction="pan-y">
        <View style={styles.pages}>
          {entries.map((item, index) => (
            <CarouselPage key={item.id} index={index} count={entries.length} carousel={carousel}>
              <DynamicHeroPage
                item={item}
                label={getLabel(item, index)}
                isShown={index === carousel.shown}
                isDragged={carousel.isDragged}
                isUrgent={index === 0}
              />
            </CarouselPage>
          ))}
        </View>
      </GestureDetector>
      {entries.length > 1 && (
        <DynamicHeroPagination
          entries={entries.length}
          activeSlide={carousel.shown}
          interval={interval}
          onPress={carousel.show}
        />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  hero: { flex: 1, width: screenWidth },
  pages: { flex: 1, overflow: 'hidden' },
})
