import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useColors } from '../contexts/colors'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { screenWidth } from '../utils/layoutSizes'
import { Text } from './Text'
import { Touchable } from './Touchable'

type Props = { icon: ReactNode; label: string; onPress: () => void }

/** One cell of the profile's grid, half as wide as the screen. */
export function ProfileTile({ icon, label, onPress }: Props) {
  const { deepRed, maroonGradient } = useColors()
  const styles = useProfileTileStyles()
  return (
    <Touchable onPress={onPress} style={styles.touchable}>
      <LinearGradient colors={[deepRed, maroonGradient]} style={styles.container}>
        {icon}
        <Text maxFontSizeMultiplier={GROWTH} style={styles.label}>
          {label}
        </Text>
      </LinearGradient>
    </Touchable>
  )
}

/** Fills the last cell when the number of tiles is odd. */
export const EmptyProfileTile = () => <View style={useProfileTileStyles().touchable} />

const SIZE = screenWidth / 2 - 25
const PADDING = 8

/** The longest word, in points. Letters that grow further would break it. */
const LONGEST_WORD = 78
const GROWTH = Math.max(1, (SIZE - 2 * PADDING) / LONGEST_WORD)

const useProfileTileStyles = createPaletteStyles(palette => ({
  touchable: { minHeight: SIZE, width: SIZE },
  container: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 8, padding: PADDING, borderRadius: 2 },
  label: { color: palette.white, fontSize: 16, textAlign: 'center' },
}))
