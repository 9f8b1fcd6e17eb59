import { View } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { colors } from '../theme/colors'
import { text } from '../theme/text'
import { isLowWindow } from '../utils/layoutSizes'
import { Text } from './Text'

type Props = { message: string; messageType: 'success' | 'error' | 'warning' }

/** What became of a form, in a line of its own colour. */
export function TextMessageBox({ message, messageType }: Props) {
  const styles = useMessageBoxStyles()
  const look = styles[messageType]
  return (
    <View style={[styles.box, look]}>
      <Text accessibilityRole="alert" style={[styles.text, look]}>
        {message}
      </Text>
    </View>
  )
}

const useMessageBoxStyles = createPaletteStyles(palette => ({
  box: {
    flexDirection: 'row',
    justifyContent: 'center',
    marginVertical: 5,
    padding: 10,
    borderWidth: 1,
    borderRadius: 3,
  },
  text: { ...text.passage, flexShrink: 1, textAlign: 'center', ...(isLowWindow && text.body) },
  // Red also on the day when the palette is green.
  error: { borderColor: colors.deepRed, color: colors.deepRed },
  success: { borderColor: palette.green, color: palette.green },
  // Yellow words can't be read on white.
  warning: { borderColor: palette.yellow, color: palette.maroon },
}))
