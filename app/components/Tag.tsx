import type { ReactNode } from 'react'
import { View } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { colors } from '../theme/colors'
import { text } from '../theme/text'
import { Text } from './Text'

type Kind = 'plain' | 'offer' | 'ready' | 'dearer' | 'cheaper'

/** A few words on a ground of their own. A sum may stand in their place, in the words' colour. */
export function Tag({ kind = 'plain', children }: { kind?: Kind; children: ReactNode }) {
  const styles = useTagStyles()
  return (
    <View style={[styles.tag, styles[kind]]}>
      <Text numberOfLines={1} style={[styles.text, { color: styles[kind].color }]}>
        {children}
      </Text>
    </View>
  )
}

const useTagStyles = createPaletteStyles(palette => ({
  tag: { alignSelf: 'flex-start', justifyContent: 'center', minHeight: 23, paddingHorizontal: 8, borderRadius: 100 },
  text: { ...text.caption },
  plain: { color: palette.maroon, backgroundColor: palette.almostWhite },
  offer: { color: palette.white, backgroundColor: palette.deepRed },
  ready: { color: palette.white, backgroundColor: palette.green },
  dearer: { color: colors.deepRed, backgroundColor: palette.mistyRose },
  cheaper: { color: palette.green, backgroundColor: palette.honeyDew },
}))
