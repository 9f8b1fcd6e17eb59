import { AccessibilityInfo } from 'react-native'

/** Tells news to those who don't see the screen. */
export const announce = (words: string) => AccessibilityInfo.announceForAccessibility(words)
