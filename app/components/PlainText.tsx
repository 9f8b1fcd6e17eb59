import { StyleSheet, Text, type TextProps } from 'react-native'
import { useTranslateText } from '../contexts/locale'

/** The toolkit's text in the app's font. Texts within it take over its style: they are the toolkit's own. */
export function PlainText({ style, ...props }: TextProps) {
  const { isRTL } = useTranslateText()
  // A browser would guess the side from the first letters, and put a Latin name left on an Arabic page.
  const side = { dir: isRTL ? 'rtl' : 'ltr' }
  return <Text {...side} style={[styles.font, style]} {...props} />
}

const styles = StyleSheet.create({ font: { fontFamily: 'HelveticaNeue' } })
