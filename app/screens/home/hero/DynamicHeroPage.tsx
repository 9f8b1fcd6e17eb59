import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import type { SharedValue } from 'react-native-reanimated'
import { useDispatch, useSelector } from 'react-redux'
import { ComboCounter, usePictureLabelStyles } from '../../../components/ComboCounter'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useColors } from '../../../contexts/colors'
import { useComboCounter } from '../../../hooks/useComboCounter'
import { Picture } from '../../../platform/Picture'
import { getDynamicHeroComboSchedule } from '../../../selectors/schedules'
import { expireComboFromHeroSection } from '../../../state/menus'
import type { RootState } from '../../../state/rootReducer'
import { backgroundGradient } from '../../../theme/backgroundGradient'
import { colors } from '../../../theme/colors'
import type { HeroItem } from '../../../types/catalogue'
import { screenWidth } from '../../../utils/layoutSizes'
import { getItemAction } from './getItemAction'

type Props = {
  item: HeroItem
  label: string
  isShown: boolean
  isDragged: SharedValue<boolean>
  /** The one that the customer sees first. */
  isUrgent: boolean
}

/** One picture of the carousel, with the time that is left for it and its categories. */
export const DynamicHeroPage = memo(function DynamicHeroPage({ item, label, isShown, isDragged, isUrgent }: Props) {
  const dispatch = useDispatch()
  const { cardWhite } = useColors()
  const schedule = useSelector((state: RootState) => getDynamicHeroComboSchedule(state, item.productId))
  const timeLeft = useComboCounter(schedule)
  const labelStyles = usePictureLabelStyles()
  const categories = item.categories ?? []
  const titles = categories.map(({ displayTitle }) => displayTitle)
  const hasLabels = !!timeLeft || titles.length > 0
  const open = getItemAction(item, dispatch)

  function press() {
    if (isDragged.get()) return
    // The time of its combo ran out while it was on the screen.
    if (schedule && !timeLeft && item.productId) dispatch(expireComboFromHeroSection(item.productId))
    else open?.()
  }

  return (
    <Touchable
      accessibilityRole={open ? 'button' : 'image'}
      accessibilityLabel={[label, timeLeft, ...titles].filter(Boolean).join(', ')}
      // The keyboard would draw a hidden page into sight, and the carousel would stay shifted.
      tabIndex={isShown && open ? 0 : -1}
      pressedLook="same"
      onPress={press}
      style={[styles.page, { backgroundColor: cardWhite }]}
    >
      <Picture testID="hero-image" uri={item.imageUrl} isUrgent={isUrgent} />
      <View style={[styles.foot, hasLabels && styles.labels]}>
        {!!timeLeft && <ComboCounter text={timeLeft} />}
        {categories.map(({ id, displayTitle }) => (
          <View key={id} style={labelStyles.box}>
            <Text style={labelStyles.text}>{displayTitle}</Text>
          </View>
        ))}
      </View>
    </Touchable>
  )
})

const styles = StyleSheet.create({
  page: { flex: 1, width: screenWidth },
  // The white bars below can be seen on a bright picture, too.
  foot: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    minHeight: '15%',
    ...backgroundGradient(`linear-gradient(to top, ${colors.blackTint}, ${colors.black0})`),
  },
  // So can the words: it is dark as far up as they reach.
  labels: {
    minHeight: '25%',
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    alignContent: 'flex-end',
    gap: 5,
    paddingTop: 48,
    paddingHorizontal: 12,
    paddingBottom: 0.11 * screenWidth + 12,
    ...backgroundGradient(
      `linear-gradient(to top, ${colors.black50}, ${colors.black50} 55%, ${colors.black25} 80%, ${colors.black0})`,
    ),
  },
})
