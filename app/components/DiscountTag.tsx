import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { backgroundGradient } from '../theme/backgroundGradient'
import { Text } from './Text'

type Props = { width?: number; height?: number; smallTag?: boolean }

const FOLD_WIDTH = 14

/** A ribbon at the upper corner of a card: an offer for this customer. */
export function DiscountTag({ width = 100, height = 28, smallTag = false }: Props) {
  const { t, isRTL } = useTranslateText()
  const styles = useDiscountTagStyles()
  return (
    <View style={[styles.place, { width: width + FOLD_WIDTH, height }]}>
      <View style={[styles.fold, { start: smallTag ? 52.5 : 81 }]} />
      <View style={[styles.tag, isRTL && styles.mirroredTag, { width, height }]}>
        <Text numberOfLines={1} style={styles.text}>
          {t('discount.offer')}
        </Text>
      </View>
    </View>
  )
}

const useDiscountTagStyles = createPaletteStyles(palette => {
  const gradient = (side: string) =>
    // Below the words the orange is darker: white letters could hardly be read on it.
    backgroundGradient(
      `linear-gradient(to ${side}, ${palette.black25}, ${palette.black0}), ` +
        `linear-gradient(to ${side}, ${palette.orange}, ${palette.tarvenRed})`,
    )
  return {
    place: { position: 'absolute', top: 0, start: 0, overflow: 'hidden', pointerEvents: 'none' },
    // Its lower corner looks out from behind the ribbon's end.
    fold: {
      position: 'absolute',
      top: -12,
      width: 25,
      height: 25,
      backgroundColor: palette.deepRed,
      transform: [{ rotate: '45deg' }],
    },
    tag: { justifyContent: 'center', paddingHorizontal: 8, borderBottomEndRadius: 50, ...gradient('right') },
    mirroredTag: gradient('left'),
    text: { fontSize: 12, fontWeight: '700', color: palette.white },
  }
})
