import { atom, useAtomValue, useSetAtom } from 'jotai'
import { useEffect, useLayoutEffect, useState, type ContextType, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import {
  KeyboardAwareScrollView,
  KeyboardContext,
  KeyboardProvider,
  KeyboardStickyView,
  useKeyboardContext,
  useKeyboardState,
} from 'react-native-keyboard-controller'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { noteFirstSight } from './firstSight'
import { formScrolling, type FormScrollViewProps, type FormWithBarProps } from './keyboard.types'

const keyboardAtom = atom<ContextType<typeof KeyboardContext>>()

/**
 * Hears the keyboard for all forms. It stands beside the screens and not around them: the animation kit that it needs is
 * loaded after the first tiles. By its size an iPhone knows that the window was turned.
 */
export const KeyboardListener = () => (
  <View pointerEvents="none" style={StyleSheet.absoluteFill}>
    <KeyboardProvider>
      <KeyboardLender />
    </KeyboardProvider>
  </View>
)

function KeyboardLender() {
  const keyboard = useKeyboardContext()
  const lend = useSetAtom(keyboardAtom)
  useLayoutEffect(() => {
    lend(keyboard)
    return () => lend(undefined)
  }, [keyboard, lend])
  return null
}

/** A form that opens with the app, before anybody listens, is drawn anew a moment later. */
function WithKeyboard({ children }: { children: ReactNode }) {
  const keyboard = useAtomValue(keyboardAtom)
  useEffect(noteFirstSight, [])
  return keyboard ? <KeyboardContext value={keyboard}>{children}</KeyboardContext> : children
}

/** Below the field that is typed in, for what is said of it. */
const ROOM = 60

/** A page with fields. The one that is typed in stays in sight. */
export const FormScrollView = (props: FormScrollViewProps) => (
  <WithKeyboard>
    <KeyboardAwareScrollView bottomOffset={ROOM} {...formScrolling} {...props} />
  </WithKeyboard>
)

/** A form, and below it the bar that sends it: the bar rises with the keyboard, and the field that is typed in above both. */
export function FormWithBar({ bar, ...props }: FormWithBarProps) {
  const { bottom } = useSafeAreaInsets()
  const [barHeight, setBarHeight] = useState(0)
  // The bar's margin for the phone's own buttons goes behind the keys.
  const hidden = Math.max(0, bottom - 12)
  return (
    <WithKeyboard>
      <KeyboardAwareScrollView bottomOffset={Math.max(0, barHeight - hidden) + ROOM} {...formScrolling} {...props} />
      <KeyboardStickyView
        offset={{ opened: hidden }}
        onLayout={({ nativeEvent }) => setBarHeight(nativeEvent.layout.height)}
      >
        {bar}
      </KeyboardStickyView>
    </WithKeyboard>
  )
}

/** As high as the keyboard. Below what stands at the lower edge it lifts that above the keys. */
export const KeyboardSpace = () => <View style={{ height: useKeyboardState(({ height }) => height) }} />
