import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { Text } from './Text'

type Props = { width?: number; height?: number; smallTag?: boolean }

const FOLD_WIDTH = 14

/** A ribbon at the upper corner of a card: an offer for this customer. */
export function DiscountTag({ width = 100, height = 28, smallTag = false }: Props) {
  const { t } = useTranslateText()
  const styles = useDiscountTagStyles()
  return (
    <View style={[styles.place, { width: width + FOLD_WIDTH, height }]}>
      <View style={[styles.fold, { start: smallTag ? 52.5 : 81 }]} />
      <View style={[styles.tag, { width, height }]}>
        {/* The ribbon is as long and as high as it is. */}
        <Text numberOfLines={1} maxFontSizeMultiplier={1.4} style={styles.text}>
          {t('discount.offer')}
        </Text>
      </View>
    </View>
  )
}

const useDiscountTagStyles = createPaletteStyles(palette => ({
  place: { position: 'absolute', top: 0, start: 0, overflow: 'hidden', pointerEvents: 'none' },
  // Its lower corner looks out from behind the ribbon's end.
  fold: {
    position: 'absolute',
    top: -12,
    width: 25,
    height: 25,
    backgroundColor: palette.maroonGradient,
    transform: [{ rotate: '45deg' }],
  },
  tag: {
    justifyContent: 'center',
    paddingHorizontal: 8,
    borderBottomEndRadius: 50,
    backgroundColor: palette.deepRed,
  },
  text: { ...text.caption, ...text.bold, color: palette.white },
}))
