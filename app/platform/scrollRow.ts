import type { ScrollView } from 'react-native'

/** Moves a row that scrolls to the side, to a point counted from its left end. */
export const scrollRow = (row: ScrollView, x: number) => row.scrollTo({ x })
