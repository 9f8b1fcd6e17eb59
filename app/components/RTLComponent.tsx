import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'

/** Turns arrows and carets round where the language runs from right to left. */
export function RTLComponent({ children }: { children: ReactNode }) {
  const { isRTL } = useTranslateText()
  return <View style={isRTL && rtlComponentStyles}>{children}</View>
}

const rtlComponentStyles = { transform: [{ rotate: '180deg' }] }
