import { View } from 'react-native'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'
import { Text } from '../Text'

/** A line of a table: what, and how much. */
export function FactRow({ name, value, isHead = false }: { name: string; value?: string; isHead?: boolean }) {
  const styles = useFactRowStyles()
  const style = isHead ? styles.headText : styles.text
  return (
    <View style={[styles.row, isHead && styles.head]}>
      <Text style={[style, styles.name]}>{name}</Text>
      {value !== undefined && <Text style={style}>{value}</Text>}
    </View>
  )
}

const useFactRowStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 36,
    paddingVertical: 6,
    borderBottomWidth: 1,
    borderBottomColor: palette.dullWhite,
  },
  head: { borderBottomWidth: 3 },
  name: { flex: 1 },
  text: { ...text.body, color: palette.maroon },
  headText: { ...text.body, ...text.medium, color: palette.maroon },
}))
