import type { Action } from '@reduxjs/toolkit'
import { userLineItems } from '../../selectors/basket'
import { addToBasket } from '../../state/basket'
import { makeProduct } from '../../testing/catalogue'
import { stateAfter } from '../../testing/state'
import { syncSuggestedProductToBasket } from './syncSuggestedProductToBasket'

const fries = makeProduct({ id: 130 })
const lines = userLineItems(stateAfter(addToBasket({ id: 4, item: fries, quantity: 2 })))

function sync(id: number, quantity: number) {
  const dispatched: Action[] = []
  syncSuggestedProductToBasket({ ...makeProduct({ id }), quantity }, lines, action => {
    dispatched.push(action)
    return action
  })
  return dispatched
}

it.each([
  ['the same as in the basket', 130, 2, []],
  ['none, and none in the basket', 131, 0, []],
  ['more', 130, 3, [{ type: 'EDIT_BASKET_ASYNC', payload: { lineId: 4, quantity: 3, item: fries } }]],
  ['none any more', 130, 0, [{ type: 'DELETE_BASKET', payload: { lineId: 4 } }]],
])('%s', (_, id, quantity, actions) => expect(sync(id, quantity)).toMatchObject(actions))

it('a new one is told to the statistics only the first time', () => {
  const added = { type: 'ADD_TO_BASKET_ASYNC', payload: { lineId: 0, quantity: 1 } }
  expect(sync(131, 1)).toMatchObject([{ type: 'qz_product_upselling_button_clicked' }, added])
  expect(sync(132, 1)).toMatchObject([added])
})
