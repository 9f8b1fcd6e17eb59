import { PixelRatio, Platform, StyleSheet, type StyleProp, type TextStyle } from 'react-native'

const isStyle = (entry: StyleProp<TextStyle>): entry is TextStyle =>
  typeof entry === 'object' && entry !== null && !Array.isArray(entry)

/**
 * Arabic letters look small beside Latin ones of the same size, so they are drawn a tenth larger. Only the list's own
 * entries are read, not lists within it.
 */
export function normalizeFontSize(style: TextStyle | StyleProp<TextStyle>[], locale: string): StyleProp<TextStyle> {
  if (locale !== 'ar') return style
  const entries = Array.isArray(style) ? style : [style]
  const styles = entries.filter(isStyle)
  const fontSize = styles.findLast(entry => entry.fontSize !== undefined)?.fontSize
  if (!fontSize) return style
  // Android has no other weights of the Arabic letters.
  const isHeavy = Platform.OS === 'android' && styles.some(entry => entry.fontFamily?.startsWith('HelveticaNeue-'))
  return [...entries, { fontSize: fontSize * 1.1, ...(isHeavy && { fontWeight: '700' }) }]
}

/**
 * Where letters may grow less than the customer wants them to, Android still makes the lines as high, and the gaps between
 * letters as wide, as for those.
 */
export function limitSpacing(style: StyleProp<TextStyle>, growth: number): TextStyle | undefined {
  const excess = Platform.OS === 'android' ? PixelRatio.getFontScale() / growth : 1
  if (excess <= 1) return undefined
  const { lineHeight, letterSpacing } = StyleSheet.flatten(style) ?? {}
  return {
    ...(lineHeight && { lineHeight: lineHeight / excess }),
    ...(letterSpacing && { letterSpacing: letterSpacing / excess }),
  }
}
