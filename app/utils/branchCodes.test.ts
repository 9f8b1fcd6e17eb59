import { readBranchCode } from './branchCodes'

it.each([
  ['tarven://store/12', { flow: 'in_store_order', branchId: 12 }],
  ['TARVEN://CURBSIDE/7', { flow: 'curbside', branchId: 7 }],
  ['tarven://store/ 12\n', { flow: 'in_store_order', branchId: 12 }],
  ['tarven://store/', undefined],
  ['tarven://store/0', undefined],
  ['tarven://store/../orders/7', undefined],
  ['https://tarven.example/store/12', undefined],
  [' tarven://store/12', undefined],
])('reads %s', (text, code) => {
  expect(readBranchCode(text)).toEqual(code)
})
