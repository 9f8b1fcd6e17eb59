import { DefaultTheme, useIsFocused } from '@react-navigation/native'
import type { StackNavigationOptions } from '@react-navigation/stack'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { BrandMark } from '../components/BrandMark'
import { BackButton, CloseButton } from '../components/HeaderButtons'
import { NavTextButton } from '../components/NavTextButton'
import { useTranslateText } from '../contexts/locale'
import { Inert } from '../platform/Inert'
import { close, goBack } from '../platform/navigation'
import { statusBarHeight } from '../platform/statusBarHeight'
import { cancelCheckout } from '../state/checkout'
import type { Palette } from '../theme/colors'
import type { RootRoutes } from '../types/routes'
import { headerHeight } from '../utils/layoutSizes'

type Press = () => void

const headerStyle = {
  borderBottomWidth: 0,
  elevation: 0,
  shadowOpacity: 0,
  // The phone's own bar is part of it, and below that the brand's mark needs its room.
  height: Math.max(headerHeight, statusBarHeight + 60),
}
const nothing = () => <View />

/** A white header with the brand mark alone. */
export const navigatorDefaults: StackNavigationOptions = {
  headerShown: true,
  headerTitle: () => <BrandMark />,
  headerTitleAlign: 'center',
  headerStyle,
  headerLeft: nothing,
  headerRight: nothing,
}

/** Headers that lie above all screens stay when theirs is covered. */
const OfScreen = ({ children }: { children: ReactNode }) => <Inert isOn={!useIsFocused()}>{children}</Inert>

/** `ground` keeps the arrow in sight over a page whose colours nobody knows. */
export const renderBackButton = (onPress: Press, fillColor?: string, ground?: string) =>
  function HeaderBack() {
    const button = (
      <OfScreen>
        <BackButton onPress={onPress} fillColor={fillColor} />
      </OfScreen>
    )
    return ground ? <View style={[disc, { backgroundColor: ground }]}>{button}</View> : button
  }

const disc = { width: 44, height: 44, marginStart: 8, borderRadius: 22, overflow: 'hidden' } as const

export const renderCloseButton = (onPress: Press) =>
  function HeaderClose() {
    return <CloseButton onPress={onPress} />
  }

export const generalNavigationOptions = (
  onBack: Press,
  headerRight: StackNavigationOptions['headerRight'] = nothing,
): StackNavigationOptions => ({ ...navigatorDefaults, headerLeft: renderBackButton(onBack), headerRight })

export const redThemedNavigationOptions = (palette: Palette, onBack?: Press): StackNavigationOptions => ({
  ...navigatorDefaults,
  headerStyle: { ...headerStyle, backgroundColor: palette.deepRed },
  headerLeft: onBack ? renderBackButton(onBack, palette.white) : nothing,
})

/** A screen may be opened with a way back of its own. */
export function customBackHandler(route: { params?: { onBack?: Press } }) {
  const back = route.params?.onBack ?? goBack
  back()
}

/** Leaving the bank's page ends the payment. */
export function HeaderRight() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  return (
    <NavTextButton
      label={t('payWithCardScreen.cancel')}
      onPress={() => {
        dispatch(cancelCheckout())
        // The payment that ends closes it, too: another step back would leave the checkout.
        close('ThreeDSecure')
      }}
    />
  )
}

/** The account form tells through its route whether there is anything to save. */
export function SaveButton({ form = {} }: { form: RootRoutes['Account'] }) {
  const { t } = useTranslateText()
  const { isDirty, isValid, isSubmitting, submitForm } = form
  return (
    <NavTextButton
      label={t('accountScreen.save')}
      isDisabled={!isDirty || !isValid || !!isSubmitting || !submitForm}
      onPress={() => submitForm?.()}
    />
  )
}

export const navigationTheme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: 'white' } }
