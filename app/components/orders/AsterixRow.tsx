import { View, type TextStyle } from 'react-native'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { Text } from '../Text'

/** A rule across a receipt, of stars or dashes; an empty one is an empty line. */
export function AsterixRow({ repeatChar, customStyle }: { repeatChar: string; customStyle?: TextStyle }) {
  const styles = useAsterixStyles()
  return (
    <View aria-hidden style={styles.window}>
      <Text style={[styles.rule, customStyle]}>{repeatChar.repeat(120)}</Text>
    </View>
  )
}

/** Between the rows of one dish. */
export const DashedRule = () => <AsterixRow repeatChar="-" customStyle={{ fontSize: 12 }} />

const useAsterixStyles = createPaletteStyles(palette => ({
  // The rule is longer than any screen: a shorter one would end in three dots.
  window: { overflow: 'hidden' },
  rule: { width: 3000, fontSize: 20, letterSpacing: 2, color: palette.cedar },
}))
