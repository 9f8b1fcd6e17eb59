import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'

type Props = { isDiagonal?: boolean; style?: StyleProp<ViewStyle>; testID?: string; children?: ReactNode }

/** The ground of orders in the newer design, dark enough for white words. Its warm end is where the words begin. */
export function WarmGradient({ isDiagonal = false, ...props }: Props) {
  const { isRTL } = useTranslateText()
  const { burntOrange, deepRed, maroonGradient } = useColors()
  return (
    <LinearGradient
      colors={[burntOrange, deepRed, maroonGradient]}
      locations={[0.1, 0.76, 1]}
      start={{ x: isRTL ? 1 : 0, y: 0 }}
      end={{ x: isRTL ? 0 : 1, y: isDiagonal ? 1 : 0 }}
      {...props}
    />
  )
}
