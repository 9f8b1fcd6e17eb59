import type { ReactNode, RefCallback } from 'react'
import type { ScrollView, ScrollViewProps } from 'react-native'

export type FormScrollViewProps = ScrollViewProps & { ref?: RefCallback<ScrollView> }

/** The bar is a `BottomBar`, or nothing. */
export type FormWithBarProps = FormScrollViewProps & { bar: ReactNode }

/** Without the first one a press on a button would only close the keyboard. */
export const formScrolling = { keyboardShouldPersistTaps: 'handled', showsVerticalScrollIndicator: false } as const
