import { useState } from 'react'
import { View } from 'react-native'
import { KeyboardAwareScrollView, KeyboardStickyView, useKeyboardState } from 'react-native-keyboard-controller'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { formScrolling, type FormScrollViewProps, type FormWithBarProps } from './keyboard.types'

export { KeyboardProvider } from 'react-native-keyboard-controller'

/** Below the field that is typed in, for what is said of it. */
const ROOM = 60

/** A page with fields. The one that is typed in stays in sight. */
export const FormScrollView = (props: FormScrollViewProps) => (
  <KeyboardAwareScrollView bottomOffset={ROOM} {...formScrolling} {...props} />
)

/** A form, and below it the bar that sends it: the bar rises with the keyboard, and the field that is typed in above both. */
export function FormWithBar({ bar, ...props }: FormWithBarProps) {
  const { bottom } = useSafeAreaInsets()
  const [barHeight, setBarHeight] = useState(0)
  // The bar's margin for the phone's own buttons goes behind the keys.
  const hidden = Math.max(0, bottom - 12)
  return (
    <>
      <KeyboardAwareScrollView bottomOffset={Math.max(0, barHeight - hidden) + ROOM} {...formScrolling} {...props} />
      <KeyboardStickyView
        offset={{ opened: hidden }}
        onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height)}
      >
        {bar}
      </KeyboardStickyView>
    </>
  )
}

/** As high as the keyboard. Below what stands at the lower edge it lifts that above the keys. */
export const KeyboardSpace = () => <View style={{ height: useKeyboardState(({ height }) => height) }} />
