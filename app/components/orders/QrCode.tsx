import { memo } from 'react'
import { View, type ColorValue } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { encode } from 'uqr'
import { useTranslateText } from '../../contexts/locale'

type Props = {
  value: string
  size: number
  color: ColorValue
  backgroundColor?: ColorValue
  /** Something lies over its middle: a fourth of it may be missing. */
  isCovered?: boolean
}

/** One path over all dark squares: a drawing for each would take phones half a second.
 * They overlap a little, or fine lines would show between them. */
const drawSquares = (data: boolean[][]) =>
  data.flatMap((row, y) => row.flatMap((isDark, x) => (isDark ? `M${x} ${y}h1.03v1.03h-1.03z` : []))).join('')

export const QrCode = memo(function QrCode({ value, size, color, backgroundColor = '#fff', isCovered = false }: Props) {
  const { t } = useTranslateText()
  // Scanners need the quiet edge, also on a coloured card.
  const { data, size: squares } = encode(value, { border: 2, ecc: isCovered ? 'Q' : 'L' })
  return (
    // Phones read no label of a drawing.
    <View accessible role="img" aria-label={t('labels.qrCode')}>
      <Svg width={size} height={size} viewBox={`0 0 ${squares} ${squares}`} style={{ backgroundColor }}>
        <Path d={drawSquares(data)} fill={color} />
      </Svg>
    </View>
  )
})
