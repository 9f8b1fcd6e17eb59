import { View, type StyleProp, type ViewStyle } from 'react-native'
import { Text } from '../../../components/Text'
import { useColors } from '../../../contexts/colors'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'
import { getRestaurantStatus } from '../../../utils/waitingTime'

/** How busy a kitchen is that needs so many minutes; nothing where it doesn't say. */
export function BusyBand({ minutes, style }: { minutes: number; style?: StyleProp<ViewStyle> }) {
  const colors = useColors()
  const styles = useBusyBandStyles()
  const status = getRestaurantStatus(minutes, colors)
  if (!status) return null
  return (
    <View style={[styles.band, style]}>
      <View style={[styles.dot, { backgroundColor: status.color }]} />
      <Text style={styles.text}>{status.restaurantStatusText}</Text>
    </View>
  )
}

const useBusyBandStyles = createPaletteStyles(palette => ({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 6,
    paddingHorizontal: 16,
    backgroundColor: palette.yellow10,
  },
  dot: { width: 14, height: 14, borderRadius: 7 },
  text: { ...text.caption, color: palette.maroon },
}))
