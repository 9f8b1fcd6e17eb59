import { useColors } from '../contexts/colors'
import { NavButtonText } from './Text'
import { Touchable } from './Touchable'

type Props = { label: string; onPress?: () => void; isDisabled?: boolean }

/** Words in the header that do something. */
export function NavTextButton({ label, onPress, isDisabled = false }: Props) {
  const { disabledNavText } = useColors()
  return (
    <Touchable disabled={isDisabled} onPress={onPress} pressedLook="faded" style={styles.area}>
      {/* The header stays as high as it is. */}
      <NavButtonText maxFontSizeMultiplier={1.5} color={isDisabled ? disabledNavText : undefined}>
        {label}
      </NavButtonText>
    </Touchable>
  )
}

const styles = {
  area: { minWidth: 44, minHeight: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
} as const
