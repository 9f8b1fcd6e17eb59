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
      {icon}
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      {end}
    </View>
  )
}

const useSectionHeadStyles = createPaletteStyles(palette => ({
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32 },
  title: { ...text.section, flex: 1, color: palette.maroon },
}))
