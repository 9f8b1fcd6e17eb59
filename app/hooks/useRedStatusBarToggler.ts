import type { NavigationProp, ParamListBase } from '@react-navigation/native'
import { useEffect, useState } from 'react'

/** Whether a red screen is the one in sight, and the status bar is to be red with it. */
export function useRedStatusBarToggler(navigation: Pick<NavigationProp<ParamListBase>, 'addListener' | 'isFocused'>) {
  // A screen that is loaded on demand misses its first focus event.
  const [showRedStatusBar, setShowRedStatusBar] = useState(() => navigation.isFocused())
  useEffect(() => {
    const listeners = [
      navigation.addListener('focus', () => setShowRedStatusBar(true)),
      navigation.addListener('blur', () => setShowRedStatusBar(false)),
    ]
    return () => listeners.forEach(stop => stop())
  }, [navigation])
  return showRedStatusBar
}
