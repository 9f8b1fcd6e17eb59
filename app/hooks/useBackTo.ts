import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useRef } from 'react'
import { goBack } from '../platform/navigation'
import { useBackButtonhandler } from './useBackButtonhandler'

/**
 * The back button of the phone or the browser does this in place of leaving the screen. Only while the screen is in front:
 * those above it have ways back of their own.
 */
export function useBackTo(back: () => void, isActive = true) {
  const latest = useRef(back)
  useEffect(() => {
    latest.current = back
  })
  const { backButtonEffect } = useBackButtonhandler(() => latest.current())
  // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each time that the button is taken over
  useFocusEffect(useCallback(() => (isActive ? backButtonEffect() : undefined), [isActive]))
}

/** Where the screen was opened with a way back of its own, the button does what the header's does. */
export const useCustomBack = ({ params }: { params?: { onBack?: () => void } }) => useBackTo(params?.onBack ?? goBack)
