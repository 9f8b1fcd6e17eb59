import type { ColorValue } from 'react-native'
import { G, Path } from 'react-native-svg'
import { colors } from '../theme/colors'
import { Drawing, type Size } from './Drawing'

// The brand is a T that wears a chef's hat. Its colours stay on the national day.

const PLAQUE = 'M9 0h19a9 9 0 0 1 9 9v24a9 9 0 0 1-9 9H9a9 9 0 0 1-9-9V9a9 9 0 0 1 9-9z'
const LETTER =
  'M7.5 16.5h22a2.5 2.5 0 0 1 2.5 2.5v3a2.5 2.5 0 0 1-2.5 2.5H23v10.5a2.5 2.5 0 0 1-2.5 2.5h-4a2.5 2.5 0 0 1-2.5-2.5V24.5H7.5A2.5 2.5 0 0 1 5 22v-3a2.5 2.5 0 0 1 2.5-2.5z'

// The hat's ground is 16 x 14.
const CROWN = 'M3 9.5L2.3 8.1A3.9 3.9 0 0 1 3.4.9a5.6 5.6 0 0 1 9.2 0A3.9 3.9 0 0 1 13.7 8.1L13 9.5z'
const BAND = 'M3 9.5h10v2.8a1.2 1.2 0 0 1-1.2 1.2H4.2A1.2 1.2 0 0 1 3 12.3z'

export const TarvenLogoIcon = ({ size }: { size?: Size }) => (
  <Drawing box={[37, 42]} width={size ?? '126'} height={size ?? '136'}>
    <Path d={PLAQUE} fill={colors.white} />
    <G transform="translate(1.5 1.5) scale(.919 .929)">
      <Path d={PLAQUE} fill={colors.tarvenIconRed} />
    </G>
    <Path d={LETTER} fill={colors.white} />
    <G transform="translate(16.4 5.1) rotate(14 8 13)">
      <Path d={CROWN + BAND} fill={colors.tarvenIconRed} stroke={colors.tarvenIconRed} strokeWidth={2.5} />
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
      <Path d="M5.7 5.5v2M8 5v2.5M10.3 5.5v2" stroke={colors.yellowGradient} strokeWidth={0.8} />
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
