import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'
import { MinusIcon, PlusIcon } from '../icons/signs'
import { getReach, Touchable } from './Touchable'

type Props = {
  onPress?: () => void
  /** Only the look. What stops the presses is `isClickable`. */
  disabled?: boolean
  /** A plus in place of a minus. */
  add?: boolean
  height?: number
  width?: number
  /** Points that are felt beyond the drawing; never fewer than a finger needs. */
  hitSlop?: number
  circleFill?: boolean
  /** True makes the button ignore presses, whatever the name says. */
  isClickable?: boolean
  /** What it does, where it doesn't change a number. */
  label?: string
}

const GLYPH = 13

/** Around a bare sign, at no neighbour's cost. Without it a browser's focus ring would lie on the sign itself. */
const ROOM = 12

/** The plus or minus of a number that the customer changes. */
export function CircularButton({
  onPress,
  disabled = false,
  add = false,
  height = 35,
  width = 35,
  hitSlop = 0,
  circleFill = false,
  isClickable = false,
  label,
}: Props) {
  const { t } = useTranslateText()
  const { deepRed, tarvenRed30, veryLightMaroon, white } = useColors()
  const circle = { ...centred, height, width, backgroundColor: disabled ? veryLightMaroon : deepRed }
  const bareColor = disabled && add ? tarvenRed30 : deepRed
  const reach = Math.max(hitSlop, getReach(circleFill ? Math.min(height, width) : GLYPH))
  const fillColor = !circleFill ? bareColor : disabled ? deepRed : white
  return (
    <Touchable
      testID={add ? 'Add button' : 'Reduce button'}
      accessibilityLabel={label ?? t(add ? 'labels.more' : 'labels.fewer')}
      disabled={isClickable}
      onPress={onPress}
      pressedLook={circleFill ? 'darker' : 'faded'}
      reach={circleFill ? reach : reach - ROOM}
      style={circleFill ? circle : bare}
    >
      {add ? <PlusIcon fillColor={fillColor} /> : <MinusIcon fillColor={fillColor} />}
    </Touchable>
  )
}

const bare = { padding: ROOM, margin: -ROOM, borderRadius: 100 }
const centred = { alignItems: 'center', justifyContent: 'center', borderRadius: 100 } as const
