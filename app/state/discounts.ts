import { createAction, createReducer } from '@reduxjs/toolkit'
import type { Discount } from '../types/discounts'

/** Not a read: asks the server for them. */
export const getDiscountsAction = createAction('GET_DISCOUNTS')
export const setDiscountsAction = createAction<Discount[]>('SET_DISCOUNTS')

export const discountsState = createReducer<{ discounts: Discount[] }>({ discounts: [] }, builder => {
  builder.addCase(setDiscountsAction, (state, { payload }) => {
    state.discounts = payload ?? []
  })
})
