import { memo } from 'react'
import type { ColorValue } from 'react-native'
import { Path } from 'react-native-svg'
import { useColors } from '../contexts/colors'
import { baseColors, themes } from '../theme/colors'
import { Drawing, type Size } from './Drawing'

type ContactIconProps = { theme?: keyof typeof themes; size?: Size; strokeColor?: ColorValue }

// On the dark theme the ground is light.
const getThemeColor = (theme: keyof typeof themes) => (theme === 'dark' ? baseColors.maroon : baseColors.white)

const HANDSET =
  'M7.2 3.5H5a2 2 0 0 0-2 2.2A17 17 0 0 0 18.3 21a2 2 0 0 0 2.2-2v-2.3a2 2 0 0 0-1.7-2l-2.3-.4a2 2 0 0 0-1.8.6l-.9 1a12.5 12.5 0 0 1-5.7-5.7l1-.9a2 2 0 0 0 .6-1.8l-.4-2.3a2 2 0 0 0-2.1-1.7z'

export const PhoneIcon = ({ theme = 'light', size, strokeColor = getThemeColor(theme) }: ContactIconProps) => (
  <Drawing size={size} stroke={strokeColor}>
    <Path d={HANDSET} />
  </Drawing>
)

/** A handset in a speech bubble. */
export const WhatsAppIcon = ({ theme = 'light', size }: Omit<ContactIconProps, 'strokeColor'>) => (
  <Drawing size={size} stroke={getThemeColor(theme)}>
    <Path d="M12 2.5a9.5 9.5 0 1 1-4.5 17.9L2.5 21.5l1.2-4.8A9.5 9.5 0 0 1 12 2.5z" />
    <Path
      d="M9.3 7.5H8.5a1 1 0 0 0-1 1.1 8.5 8.5 0 0 0 7.9 7.9 1 1 0 0 0 1.1-1v-.9a1 1 0 0 0-.8-1l-1.1-.2a1 1 0 0 0-.9.3l-.4.5a6 6 0 0 1-3-3l.5-.4a1 1 0 0 0 .3-.9l-.2-1.1a1 1 0 0 0-1.6-.3z"
      fill={getThemeColor(theme)}
      stroke="none"
    />
  </Drawing>
)

/** An arrow that leaves its box. */
export function ShareIcon({ fillColor, size }: { fillColor?: ColorValue; size?: Size }) {
  const { white } = useColors()
  return (
    <Drawing size={size} stroke={fillColor ?? white}>
      <Path d="M12 15V3M7.5 7L12 2.5 16.5 7M7 11H6a2 2 0 0 0-2 2v6.5a2 2 0 0 0 2 2h12a2 2 0 0 0 2-2V13a2 2 0 0 0-2-2h-1" />
    </Drawing>
  )
}

export const PickupShareIcon = memo(function PickupShareIcon() {
  const { white } = useColors()
  return (
    <Drawing box={[18, 20]} stroke={white} strokeWidth={1.8}>
      <Path d="M9 12.5V2M5 5.5l4-4 4 4M4.5 9H4a2 2 0 0 0-2 2v5.5a2 2 0 0 0 2 2h10a2 2 0 0 0 2-2V11a2 2 0 0 0-2-2h-.5" />
    </Drawing>
  )
})
