import { useEffect, useRef } from 'react'
import { useDispatch, useStore } from 'react-redux'
import { useSmsValidationMutation } from '../../api/smsVerification'
import { close, getOpenRoutes, resetWithHistory } from '../../platform/navigation'
import { getSelectedCarId } from '../../selectors/cars'
import { getRouteParams, getSmsOtpFlow } from '../../selectors/navigation'
import { isOrderedToCar } from '../../selectors/orderFlow'
import { getUserId } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import { smsVerificationDone } from '../../state/session'

function goOn(state: RootState) {
  const { successAction } = getSmsOtpFlow(state)
  // Home shows the invitation for which the customer has just registered.
  const isInvited = getRouteParams(state)?.sort === 'carts'
  // As after every other confirmation, a pickup at the car asks for the car first.
  const needsCar = isOrderedToCar(state) && getSelectedCarId(state) === undefined
  if (successAction === 'checkout') resetWithHistory(needsCar ? 'SavedCars' : 'Payment', ['Home'])
  else if (successAction === 'account' && !isInvited) resetWithHistory('Profile', ['Home'])
  else resetWithHistory('Home', [])
}

/** Sends each complete code once, and goes on with the first that is right. */
export function useCodeCheck() {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const isOpen = useRef(false)
  const running = useRef<string>(undefined)
  const customer = useRef<number>(undefined)
  const check = useSmsValidationMutation({
    onSuccess() {
      if (getUserId(store.getState()) === customer.current) dispatch(smsVerificationDone())
      // A late answer must not move a customer who has left, or pays already.
      if (!isOpen.current) return
      isOpen.current = false
      // A message may have opened an order above: it stays, and this screen isn't there when it closes.
      if (getOpenRoutes().at(-1) === 'Auth') goOn(store.getState())
      else close('Auth')
    },
    onError: () => (running.current = undefined),
  })
  useEffect(() => {
    isOpen.current = true
    return () => void (isOpen.current = false)
  }, [])

  function send(code: string[]) {
    const otp = code.join('')
    const userId = getUserId(store.getState())
    if (!isOpen.current || userId === undefined || otp === running.current) return
    running.current = otp
    customer.current = userId
    check.mutate({ userId, otp })
  }
  return { check, send }
}
