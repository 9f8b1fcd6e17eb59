import type { RefObject } from 'react'
import type { ScrollView } from 'react-native'

/** A finger moves a row by itself. */
export const useRowMouse = (_row: RefObject<ScrollView | null>, _hearsWheel?: boolean) => undefined as void
