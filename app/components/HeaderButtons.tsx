import type { ComponentProps, ReactNode } from 'react'
import { StyleSheet, type ColorValue } from 'react-native'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'
import type { TextKey } from '../i18n/translate'
import { BackIcon } from '../icons/arrows'
import { UserIcon } from '../icons/header'
import { CloseButton as Cross } from '../icons/signs'
import { RTLComponent } from './RTLComponent'
import { Touchable } from './Touchable'

type Props = { onPress?: () => void; fillColor?: ColorValue }
type HeaderButtonProps = { label: TextKey; onPress?: () => void; testID?: string; children: ReactNode }

function HeaderButton({ label, ...props }: HeaderButtonProps) {
  const { t } = useTranslateText()
  return <Touchable pressedLook="faded" accessibilityLabel={t(label)} style={styles.area} {...props} />
}

export function BackButton({ onPress, fillColor }: Props) {
  const { deepRed } = useColors()
  return (
    <HeaderButton label="labels.back" onPress={onPress} testID="back-button">
      <RTLComponent>
        <BackIcon fillColor={fillColor ?? deepRed} />
      </RTLComponent>
    </HeaderButton>
  )
}

export function CloseButton({ onPress, fillColor }: Props) {
  const { deepRed } = useColors()
  return (
    <HeaderButton label="labels.close" onPress={onPress}>
      <RTLComponent>
        <Cross fillColor={fillColor ?? deepRed} />
      </RTLComponent>
    </HeaderButton>
  )
}

/** The way to the profile, at the end of the home header. */
export function MenuDrawer({
  onPress,
  color,
}: Pick<Props, 'onPress'> & Pick<ComponentProps<typeof UserIcon>, 'color'>) {
  const { deepRed } = useColors()
  return (
    <HeaderButton label="labels.profile" onPress={onPress}>
      <UserIcon color={color ?? deepRed} />
    </HeaderButton>
  )
}

const styles = StyleSheet.create({
  area: { minWidth: 44, minHeight: 44, paddingHorizontal: 12, alignItems: 'center', justifyContent: 'center' },
})
