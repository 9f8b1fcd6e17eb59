import { useEffect } from 'react'
import { useSelector } from 'react-redux'
import { useIsBasketConfirmed, useIsCartInProgress } from '../../api/activeCart'
import { useIsGuestOnGroUpOrder } from '../../hooks/useIsGuestOnGroUpOrder'
import { reset } from '../../platform/navigation'
import { getUserId } from '../../selectors/session'

/** Whoever has finished choosing in another's group order can only wait for the host. */
export function useGuestLock() {
  const isGuest = useIsGuestOnGroUpOrder()
  const isInProgress = useIsCartInProgress()
  const isConfirmed = useIsBasketConfirmed(isGuest, useSelector(getUserId))
  const mustWait = isGuest && (!isInProgress || !!isConfirmed)
  useEffect(() => {
    // Nothing may stay open below: there the guest could go on choosing.
    if (mustWait) reset('GroupOrderLockedScreen')
  }, [mustWait])
}
