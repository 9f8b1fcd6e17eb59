import { createAction, createReducer } from '@reduxjs/toolkit'
import type { Discount } from '../types/discounts'

/** Not a read: asks the server for them. */
export const getDiscountsAction = createAction('GET_DISCOUNTS')
export const setDiscountsAction = createAction<Discount[]>('SET_DISCOUNTS')

/** Read anew at the start, on return, and after each sign-in, order and refusal: an offer ends, or has been used up. */
export const discountsState = createReducer<{ discounts: Discount[] }>({ discounts: [] }, builder => {
  builder.addCase(setDiscountsAction, (state, { payload }) => {
    state.discounts = payload ?? []
  })
})
