import { LinearGradient } from 'expo-linear-gradient'
import type { ReactNode } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useColors } from '../contexts/colors'

type Props = {
  styles?: StyleProp<ViewStyle>
  /** The new design of the order screens is plain white. */
  isNewDesign?: boolean
  children?: ReactNode
}

/** The brand's red ground of whole screens and cards. */
export function GradientView({ styles, isNewDesign = false, children }: Props) {
  const { deepRed, maroonGradient, white } = useColors()
  return (
    <LinearGradient
      colors={isNewDesign ? [white, white] : [deepRed, maroonGradient]}
      start={{ x: 0.5, y: 0.75 }}
      end={{ x: 1, y: 1 }}
      style={styles}
    >
      {children}
    </LinearGradient>
  )
}
