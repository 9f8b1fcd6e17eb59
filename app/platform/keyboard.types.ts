import type { RefCallback } from 'react'
import type { ScrollView, ScrollViewProps } from 'react-native'

export type FormScrollViewProps = ScrollViewProps & { ref?: RefCallback<ScrollView> }

/** Without the first one a press on a button would only close the keyboard. */
export const formScrolling = { keyboardShouldPersistTaps: 'handled', showsVerticalScrollIndicator: false } as const
