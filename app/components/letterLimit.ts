import { createContext, useContext } from 'react'
import { useWindowDimensions } from 'react-native'

/**
 * How many times larger the customer's setting may draw the texts within. iPhones go beyond three times, where a phone is
 * too narrow for a long word: it would be broken in two. A place with less room sets its own limit.
 */
export const LetterLimit = createContext(2)

/** How many times larger than designed the letters are here. */
export const useLetterGrowth = () => Math.min(useWindowDimensions().fontScale, useContext(LetterLimit))
