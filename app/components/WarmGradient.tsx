import { LinearGradient } from 'expo-linear-gradient'
import { useContext, type ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { useColors } from '../contexts/colors'
import { LocaleContext, useTranslateText } from '../contexts/locale'
import { NationalDayPattern } from './NationalDayPattern'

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

/** Two lines at its foot, and on the national day ornaments. */
export function WarmFoot({ height }: { height: number }) {
  const { yellow49 } = useColors()
  if (useContext(LocaleContext).isTodayNationalDay) return <NationalDayPattern />
  const line = <View style={{ height, marginVertical: 1, backgroundColor: yellow49 }} />
  return (
    <>
      {line}
      {line}
    </>
  )
}
