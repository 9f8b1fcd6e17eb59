import { useEffect, useState } from 'react'
import { AccessibilityInfo } from 'react-native'

/** Whether the phone reads the screen out. */
export function useScreenReader() {
  const [isOn, setIsOn] = useState(false)
  useEffect(() => {
    const change = AccessibilityInfo.addEventListener('screenReaderChanged', setIsOn)
    void AccessibilityInfo.isScreenReaderEnabled().then(setIsOn, () => undefined)
    return () => change.remove()
  }, [])
  return isOn
}
