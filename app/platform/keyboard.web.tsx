import { ScrollView } from 'react-native'
import { formScrolling, type FormScrollViewProps, type FormWithBarProps } from './keyboard.types'

/** Browsers bring the field into sight by themselves. */
export const KeyboardListener = () => null

export const FormScrollView = (props: FormScrollViewProps) => <ScrollView {...formScrolling} {...props} />

/** A form, and below it the bar that sends it. */
export const FormWithBar = ({ bar, ...props }: FormWithBarProps) => (
  <>
    <FormScrollView {...props} />
    {bar}
  </>
)

/** A browser's window gives way by itself. */
export const KeyboardSpace = () => null
