import { useColors } from '../contexts/colors'
import { AnimatedPath, type AnimatedColor } from './AnimatedPath'
import { Drawing, type Size } from './Drawing'

type HeaderIconProps = { color?: AnimatedColor }

// Each is one filled path, outlines included: the header animates a single colour.

export function CountryPickerIcon({ color }: HeaderIconProps) {
  const { white } = useColors()
  return (
    <Drawing box={[30, 29]}>
      <AnimatedPath
        fill={color || white}
        d="M15 2.5a12 12 0 1 1 0 24 12 12 0 0 1 0-24zm0 2a10 10 0 1 0 0 20 10 10 0 0 0 0-20zM15 2.5c3.6 0 6 5.6 6 12s-2.4 12-6 12-6-5.6-6-12 2.4-12 6-12zm0 2c-2 0-4 4.3-4 10s2 10 4 10 4-4.3 4-10-2-10-4-10zM4 9.5h22v2H4zM4 17.5h22v2H4z"
      />
    </Drawing>
  )
}

/** Points up: a closed list shows it turned. */
export const DropdownIcon = ({ color = '#fff' }: HeaderIconProps) => (
  <Drawing box={[11, 7]}>
    <AnimatedPath fill={color} d="M4.6.6a1.2 1.2 0 0 1 1.8 0l4.1 4.4c.7.8.2 2-.9 2H1.4C.3 7-.2 5.8.5 5z" />
  </Drawing>
)

export function LocationPinHeader({ color }: HeaderIconProps) {
  const { white } = useColors()
  return (
    <Drawing box={[12, 38]} width={20} height={33}>
      <AnimatedPath
        fill={color || white}
        d="M6 9a6 6 0 0 1 6 6c0 4.4-3 8.9-5.1 13.4a1 1 0 0 1-1.8 0C3 23.9 0 19.4 0 15a6 6 0 0 1 6-6zm0 3.6a2.4 2.4 0 1 0 0 4.8 2.4 2.4 0 0 0 0-4.8z"
      />
    </Drawing>
  )
}

export function UserIcon({ color, size = '32' }: HeaderIconProps & { size?: Size }) {
  const { white } = useColors()
  return (
    <Drawing box={[36, 36]} size={size}>
      <AnimatedPath
        fill={color || white}
        d="M18 3.9a6.6 6.6 0 1 1 0 13.2 6.6 6.6 0 0 1 0-13.2zm0 2.2a4.4 4.4 0 1 0 0 8.8 4.4 4.4 0 0 0 0-8.8zM5.9 31a12.1 12.1 0 0 1 24.2 0 1.1 1.1 0 0 1-2.2 0 9.9 9.9 0 0 0-19.8 0 1.1 1.1 0 0 1-2.2 0z"
      />
    </Drawing>
  )
}
