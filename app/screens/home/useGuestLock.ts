import type { StackNavigationProp } from '@react-navigation/stack'
import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { useIsBasketConfirmed, useIsCartInProgress } from '../../api/activeCart'
import { useIsGuestOnGroUpOrder } from '../../hooks/useIsGuestOnGroUpOrder'
import { getUserId } from '../../selectors/session'
import type { RootRoutes } from '../../types/routes'

/** Whoever has finished choosing in another's group order can only wait for the host. */
export function useGuestLock(navigation: StackNavigationProp<RootRoutes, 'Home'>) {
  const isGuest = useIsGuestOnGroUpOrder()
  const isInProgress = useIsCartInProgress()
  const isConfirmed = useIsBasketConfirmed(isGuest, useSelector(getUserId))
  const mustWait = isGuest && (!isInProgress || !!isConfirmed)
  useEffect(() => {
    if (mustWait) navigation.replace('GroupOrderLockedScreen')
  }, [navigation, mustWait])
}
