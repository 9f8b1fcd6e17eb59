import { KeyboardAvoidingView, Platform, type KeyboardAvoidingViewProps } from 'react-native'
import { statusBarHeight } from '../platform/statusBarHeight'
import { headerHeight } from '../utils/layoutSizes'

type Props = KeyboardAvoidingViewProps & { styleView?: KeyboardAvoidingViewProps['style'] }

const TOP = Platform.OS === 'ios' ? 110 : headerHeight + statusBarHeight

/** Keeps a form clear of the keyboard. Android's windows reach behind it, too, and no longer shrink by themselves. */
export const KeyboardView = ({ styleView = grow, children, ...props }: Props) =>
  Platform.OS === 'web' ? (
    children
  ) : (
    <KeyboardAvoidingView enabled behavior="height" keyboardVerticalOffset={TOP} style={styleView} {...props}>
      {children}
    </KeyboardAvoidingView>
  )

const grow = { flexGrow: 1, flexShrink: 1 }
