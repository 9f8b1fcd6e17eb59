import type { NativeScrollEvent, ScrollView, ViewStyle } from 'react-native'

/** Moves a row that scrolls to the side, to a point counted from its left end. */
export const scrollRow = (row: ScrollView, x: number, animated = true) => row.scrollTo({ x, animated })

/** Where such a row stands, counted alike. */
export const readRow = ({ contentOffset }: NativeScrollEvent) => contentOffset.x

/** Of rows whose cards come to rest in the middle; phones are told by `snapToInterval`. */
export const restingRow: ViewStyle = {}
export const restingCard: ViewStyle = {}
