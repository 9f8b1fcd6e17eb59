import { useWindowDimensions } from 'react-native'

/** Whether the customer's letters are so large that what stands beside one another at usual sizes breaks words there. */
export const useHasLargeLetters = () => useWindowDimensions().fontScale > 1.5
