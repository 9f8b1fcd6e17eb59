import type { ColorValue } from 'react-native'
import { G, Path } from 'react-native-svg'
import { colors } from '../theme/colors'
import { Drawing, type Size } from './Drawing'

// The brand is a T that wears a chef's hat. Its colours stay on the national day.

const PLAQUE = 'M9 0h19a9 9 0 0 1 9 9v24a9 9 0 0 1-9 9H9a9 9 0 0 1-9-9V9a9 9 0 0 1 9-9z'
const LETTER =
  'M8 21.5h21a1.8 1.8 0 0 1 1.8 1.8v2.6a1.8 1.8 0 0 1-1.8 1.8h-7v8a1.8 1.8 0 0 1-1.8 1.8h-3.4a1.8 1.8 0 0 1-1.8-1.8v-8H8a1.8 1.8 0 0 1-1.8-1.8v-2.6A1.8 1.8 0 0 1 8 21.5z'

// The hat's ground is 16 x 14.
const CROWN = 'M3.6 9.6V8.4A3.4 3.4 0 1 1 4.6 2.1 4.1 4.1 0 0 1 11.4 2.1 3.4 3.4 0 1 1 12.4 8.4V9.6z'
const BAND = 'M3.6 10.7h8.8v1.9a.9.9 0 0 1-.9.9H4.5a.9.9 0 0 1-.9-.9z'

export const TarvenLogoIcon = ({ size }: { size?: Size }) => (
  <Drawing box={[37, 42]} width={size ?? '126'} height={size ?? '136'}>
    <Path d={PLAQUE} fill={colors.white} />
    <G transform="translate(1.5 1.5) scale(.919 .929)">
      <Path d={PLAQUE} fill={colors.tarvenIconRed} />
    </G>
    <Path d={LETTER} fill={colors.white} />
    <G transform="translate(7.7 4.6) scale(1.35 1.12)">
      <Path d={CROWN} fill={colors.white} />
      <Path d={BAND} fill={colors.yellow} />
    </G>
  </Drawing>
)

/** The mark of the United Arab Emirates: the hat alone. */
export const TarvenHatLogoIcon = () => (
  <Drawing box={[48, 55]}>
    <G transform="translate(-1 6.5) scale(3.125)">
      <Path d={CROWN} fill={colors.orange} />
      <Path d={BAND} fill={colors.yellowGradient} />
      <Path d="M6 6.2v1.6M8 5.7v2.1M10 6.2v1.6" stroke={colors.yellowGradient} strokeWidth={0.8} />
    </G>
  </Drawing>
)

/** Letter and hat in one colour, on a wide ground. */
export const LeftLogoIcon = ({ color = '#ffffff', size = '32' }: { color?: ColorValue; size?: Size }) => (
  <Drawing box={[1920, 1080]} size={size} fill={color}>
    <G transform="translate(-20 -440) scale(36)">
      <Path d={LETTER} />
    </G>
    <G transform="translate(1140 343) scale(42)">
      <Path d={CROWN + BAND} />
    </G>
  </Drawing>
)
