import { useFocusEffect } from '@react-navigation/native'
import { useCallback } from 'react'
import { onBackPress } from '../../platform/backButton'
import { goBack } from '../../platform/navigation'

type Route = { params?: { onBack?: () => void } }

/** Android's back button does what the header's does, where the screen was opened with a way back of its own. */
export function useCustomBack({ params }: Route) {
  const back = params?.onBack ?? goBack
  useBackTo(back)
}

/** Only while the screen is in front: those above it have ways back of their own. */
export function useBackTo(back: () => void) {
  useFocusEffect(
    useCallback(
      () =>
        onBackPress(() => {
          back()
          return true
        }),
      [back],
    ),
  )
}
