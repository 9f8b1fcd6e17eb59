import type { TextStyle } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { colors } from '../theme/colors'
import { text as textRoles } from '../theme/text'
import { Text } from './Text'

type Props = { text: string; isFailure?: boolean; style?: TextStyle }

/** Where there is nothing to show, or nothing can be shown now. */
export function EmptyNote({ text, isFailure = false, style }: Props) {
  const styles = useEmptyNoteStyles()
  return <Text style={[styles.text, isFailure && styles.failure, style]}>{text}</Text>
}

const useEmptyNoteStyles = createPaletteStyles(palette => ({
  text: {
    ...textRoles.body,
    alignSelf: 'center',
    maxWidth: 200,
    marginVertical: 40,
    textAlign: 'center',
    color: palette.secondaryText,
  },
  failure: { color: colors.deepRed },
}))
