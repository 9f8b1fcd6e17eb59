import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { initializeHuaweiMap } from '../../platform/HuaweiMap'

/** Whether the map can be drawn: its kit wants to be started each time the screen comes to the front. */
export function useHuaweiMapKit() {
  const [isReady, setIsReady] = useState(false)
  useFocusEffect(
    useCallback(() => {
      let isOver = false
      // Without a map the cards below serve as well.
      initializeHuaweiMap().then(
        () => isOver || setIsReady(true),
        () => undefined,
      )
      return () => {
        isOver = true
        setIsReady(false)
      }
    }, []),
  )
  return isReady
}
