import { makeProduct } from '../testing/catalogue'
import { buildBasketItemPayload, createBasketPayload } from './basketPayload'

const item = makeProduct()

test('a payload is for a new line until it names one, and what is absent sets nothing', () => {
  const builder = createBasketPayload({ item, quantity: 2, lineId: 7, selectedOptions: [] })
  const payload = builder.setLineItemId(0).setSelectedVariationId(undefined).setisUpsellingItem(false).build()
  expect(payload).toEqual({ item, quantity: 2, lineId: 0, selectedOptions: [] })
  expect(builder.setLineItemId(7).setSelectedVariationId(3).build()).toMatchObject({ lineId: 7, variationId: 3 })
  expect(payload.lineId).toBe(0)
})

test('a payload can be completed with the line that it joins', () => {
  const payload = { item, quantity: 1, lineId: 4, selectedComboProducts: [] }
  expect(buildBasketItemPayload(payload).setId(5).setSelectedOptions([]).build()).toEqual({
    ...payload,
    id: 5,
    selectedOptions: [],
  })
})
