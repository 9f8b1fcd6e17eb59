import { StyleSheet, View } from 'react-native'
import { useSelector } from 'react-redux'
import { ComboCounter, usePictureLabelStyles } from '../../components/ComboCounter'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useComboCounter } from '../../hooks/useComboCounter'
import { Picture } from '../../platform/Picture'
import { getDynamicHeroComboSchedule } from '../../selectors/schedules'
import type { RootState } from '../../state/rootReducer'
import { backgroundGradient } from '../../theme/backgroundGradient'
import { colors } from '../../theme/colors'
import type { HeroItem } from '../../types/catalogue'
import { dynamicHeroHeight, screenWidth } from '../../utils/layoutSizes'

type Props = {
  item: HeroItem
  label: string
  /** The one that the customer sees first. */
  isUrgent: boolean
  onItemPress?: () => void
  /** The time of its combo ran out while it was on the screen. */
  expireHeroItem: () => void
}

/** One picture of the carousel, with the time that is left for it and its categories. */
export function DynamicHeroPage({ item, label, isUrgent, onItemPress, expireHeroItem }: Props) {
  const { cardWhite } = useColors()
  const schedule = useSelector((state: RootState) => getDynamicHeroComboSchedule(state, item.productId))
  const timeLeft = useComboCounter(schedule)
  const labelStyles = usePictureLabelStyles()
  const { categories = [] } = item
  const titles = categories.map(({ displayTitle }) => displayTitle)
  return (
    <Touchable
      accessibilityRole={onItemPress ? 'button' : 'image'}
      accessibilityLabel={[label, timeLeft, ...titles].filter(Boolean).join(', ')}
      pressedOpacity={1}
      onPress={schedule && !timeLeft ? expireHeroItem : onItemPress}
      style={[styles.page, { backgroundColor: cardWhite }]}
    >
      <Picture testID="hero-image" uri={item.imageUrl} isUrgent={isUrgent} />
      <View style={styles.shade} />
      <View style={styles.labels}>
        {!!timeLeft && <ComboCounter text={timeLeft} />}
        {categories.map(({ id, displayTitle }) => (
          <View key={id} style={labelStyles.box}>
            <Text style={labelStyles.text}>{displayTitle}</Text>
          </View>
        ))}
      </View>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  page: { width: screenWidth, height: dynamicHeroHeight },
  // White words can be read on a bright picture, too.
  shade: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    height: '25%',
    ...backgroundGradient(`linear-gradient(to top, ${colors.blackTint}, ${colors.black0})`),
  },
  labels: {
    position: 'absolute',
    bottom: 0.11 * screenWidth,
    start: 12,
    end: 12,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 5,
    paddingBottom: 12,
  },
})
