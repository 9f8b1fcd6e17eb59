import { createAction, createReducer, isAnyOf } from '@reduxjs/toolkit'
import type { NewCard, PaymentBrand, PaymentCard } from '../types/checkout'
import { createExtendedAction } from './createExtendedAction'
import { doCreateOrderDone } from './orders'
import { invalidateSession, signOut } from './session'

export const addPaymentMethod = createExtendedAction(
  'ADD_PAYMENT_METHOD',
  (payload: NewCard, onSuccess?: () => void) => ({ payload, onSuccess }),
)
export const addPaymentMethodDone = createAction<PaymentCard>('ADD_PAYMENT_METHOD_DONE')
export const addPaymentMethodError = createAction<string[]>('ADD_PAYMENT_METHOD_ERROR')
export const clearAddPaymentMethod = createAction('CLEAR_ADD_PAYMENT_METHOD_STATE')
/** A card was kept during a payment. */
export const savePaymentMethod = createAction<PaymentCard>('SAVE_PAYMENT_METHOD')
export const setWhichPaymentMethod = createAction<PaymentBrand>('SET_WHICH_PAYMENT_METHOD')
export const updateGatewayMessageViewed = createAction('UPDATE_USER_VIEWED_GATEWAY_ALERT_MESSAGE')

/** Stored cards themselves live in the query cache. */
type PaymentMethods = {
  /** A card is being added. */
  loading: boolean
  errors: string[]
  viewedCheckoutcomGatewayAlertMessage: boolean
  /** The kind of the payment that runs. */
  whichPaymentMethod?: PaymentBrand
}

const initial: PaymentMethods = { loading: false, errors: [], viewedCheckoutcomGatewayAlertMessage: false }

export const paymentMethodsState = createReducer(initial, builder => {
  builder
    .addCase(addPaymentMethod, state => {
      state.loading = true
      state.errors = []
    })
    .addCase(addPaymentMethodDone, state => {
      state.loading = false
    })
    .addCase(addPaymentMethodError, (state, { payload }) => {
      state.loading = false
      state.errors = payload ?? []
    })
    .addCase(clearAddPaymentMethod, state => {
      state.loading = false
      state.errors = []
    })
    .addCase(updateGatewayMessageViewed, state => {
      state.viewedCheckoutcomGatewayAlertMessage = true
    })
    .addCase(setWhichPaymentMethod, (state, { payload }) => {
      state.whichPaymentMethod = payload
    })
    .addCase(doCreateOrderDone, state => {
      state.whichPaymentMethod = undefined
    })
    .addMatcher(isAnyOf(signOut, invalidateSession), () => initial)
})
