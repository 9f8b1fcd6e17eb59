import { View } from 'react-native'
import { KeyboardAwareScrollView, useKeyboardState } from 'react-native-keyboard-controller'
import { formScrolling, type FormScrollViewProps } from './keyboard.types'

export { KeyboardProvider } from 'react-native-keyboard-controller'

/** A page with fields. The one that is typed in stays in sight, with some room below it for what is said of it. */
export const FormScrollView = (props: FormScrollViewProps) => (
  <KeyboardAwareScrollView bottomOffset={60} {...formScrolling} {...props} />
)

/** As high as the keyboard. Below what stands at the lower edge it lifts that above the keys. */
export const KeyboardSpace = () => <View style={{ height: useKeyboardState(({ height }) => height) }} />
