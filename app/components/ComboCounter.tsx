import { View } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { ComboIcon } from '../icons/menu'
import { text } from '../theme/text'
import { Text } from './Text'

/** The time that is left for a combo, over its picture. */
export function ComboCounter({ text }: { text: string }) {
  const styles = usePictureLabelStyles()
  return (
    <View style={styles.box}>
      <ComboIcon />
      <Text style={styles.text}>{text}</Text>
    </View>
  )
}

/** Words on a pane of glass, for which the picture behind them stays visible. */
export const usePictureLabelStyles = createPaletteStyles(palette => ({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 4,
    paddingHorizontal: 10,
    borderWidth: 0.74,
    borderColor: palette.whiteAlpha(0.16),
    borderRadius: 5,
    backgroundColor: palette.whiteAlpha(0.28),
  },
  text: {
    ...text.bold,
    flexShrink: 1,
    fontSize: 14,
    letterSpacing: 1.5,
    textTransform: 'uppercase',
    color: palette.white,
  },
}))
