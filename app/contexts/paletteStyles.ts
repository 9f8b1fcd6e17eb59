import { StyleSheet, type TextStyle } from 'react-native'
import type { Palette } from '../theme/colors'
import { useColors } from './colors'

/** A hook that gives the styles in the colours of the day. They are made once for each palette, not with each draw. */
export function createPaletteStyles<Styles extends Record<keyof Styles, TextStyle>>(
  create: (palette: Palette) => Styles & Record<string, TextStyle>,
) {
  const made = new Map<Palette, Styles>()
  return function usePaletteStyles() {
    const palette = useColors()
    const styles = made.get(palette) ?? StyleSheet.create<Styles>(create(palette))
    made.set(palette, styles)
    return styles
  }
}
