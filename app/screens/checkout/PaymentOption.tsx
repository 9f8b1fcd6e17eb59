import type { ReactNode } from 'react'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'

type Props = {
  title: string
  icon: ReactNode
  /** What a drawn name says. */
  iconName?: string
  onPress?: () => void
  isApplePay?: boolean
  disabled?: boolean
}

/** One way to pay. Apple wants its own in black. */
export function PaymentOption({ title, icon, iconName, onPress, isApplePay = false, disabled = false }: Props) {
  const styles = usePaymentOptionStyles()
  return (
    <Touchable
      accessibilityLabel={iconName && `${title} ${iconName}`}
      onPress={onPress}
      disabled={disabled}
      style={[styles.option, isApplePay && styles.blackOption, disabled && styles.disabled]}
    >
      <Text style={[styles.title, isApplePay && styles.blackTitle]}>{title}</Text>
      {icon}
    </Touchable>
  )
}

const usePaymentOptionStyles = createPaletteStyles(palette => ({
  option: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 60,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.cedar30,
    backgroundColor: palette.white,
  },
  blackOption: { borderColor: palette.black },
  disabled: { opacity: 0.5 },
  title: { ...text.row, color: palette.maroon },
  blackTitle: { color: palette.black },
}))
