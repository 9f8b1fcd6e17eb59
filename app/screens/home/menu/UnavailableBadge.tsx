import { View } from 'react-native'
import { Text } from '../../../components/Text'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { ClockIcon } from '../../../icons/orders'
import { screenWidth } from '../../../utils/layoutSizes'

/** How far its letters may grow: the smallest tile is a third of the screen, and beyond that the clock would be cut. */
const GROWTH = Math.max(1, screenWidth / 330)

/** On a tile that can't be ordered now. One that is sold at other hours is told more quietly than one that ran out. */
export function UnavailableBadge({ isScheduled }: { isScheduled: boolean }) {
  const { t } = useTranslateText()
  const { maroon, almostWhite } = useColors()
  const styles = useBadgeStyles()
  return (
    <View style={styles.box}>
      <Text maxFontSizeMultiplier={GROWTH} style={[styles.text, isScheduled && styles.quietText]}>
        {t('homeScreen.menuAvailability.unavailable')}
      </Text>
      <ClockIcon size={15} color={maroon} fillColor={almostWhite} />
    </View>
  )
}

const useBadgeStyles = createPaletteStyles(palette => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2,
    paddingVertical: 3,
    paddingStart: 6,
    paddingEnd: 2,
    borderRadius: 15,
    backgroundColor: palette.almostWhite,
  },
  text: { flexShrink: 1, fontSize: 12, color: palette.text },
  quietText: { color: palette.secondaryText },
}))
