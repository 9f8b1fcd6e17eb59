import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import { formScrolling, type FormScrollViewProps } from './keyboard.types'

/** Browsers bring the field into sight by themselves. */
export const KeyboardProvider = ({ children }: { children: ReactNode }) => children

export const FormScrollView = (props: FormScrollViewProps) => <ScrollView {...formScrolling} {...props} />

/** A browser's window gives way by itself. */
export const KeyboardSpace = () => null
