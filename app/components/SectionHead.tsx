import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { text } from '../theme/text'
import { Text } from './Text'

type Props = {
  title: string
  /** A sign in front. */
  icon?: ReactNode
  /** A link, a count or a pill. */
  end?: ReactNode
  style?: StyleProp<ViewStyle>
}

/** The head of a block of a screen. */
export function SectionHead({ title, icon, end, style }: Props) {
  const styles = useSectionHeadStyles()
  return (
    <View style={[styles.head, style]}>
      <View style={styles.words}>
        {icon}
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
      </View>
      {!!end && <View style={styles.end}>{end}</View>}
    </View>
  )
}

const useSectionHeadStyles = createPaletteStyles(palette => ({
  // With large letters the end moves below the title, whose words would break beside it.
  head: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    gap: 8,
    minHeight: 32,
  },
  // Without `flexGrow`: beside it a phone takes the only child that shrinks for 0 wide, and wraps nothing.
  words: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 8 },
  title: { ...text.section, flexShrink: 1, color: palette.maroon },
  end: { marginStart: 'auto' },
}))
