import { render, screen } from '@testing-library/react-native'
import { getLatinDigits } from '../../i18n/numbers'
import { doCreateBasketDone } from '../../state/basket'
import { setCountry } from '../../state/location'
import { createSurroundings } from '../../testing/surroundings'
import type { CountryCode } from '../../types/countries'
import type { Locale } from '../../types/languages'
import { CheckoutSummary } from './CheckoutSummary'

const basket = {
  totals: {
    itemsSubtotal: 123_304,
    discountedAmount: 460,
    taxPercent: 15,
    itemsTax: 18_427,
    serviceFeePercent: 5,
    serviceFeeSubtotal: 6_165,
    serviceFeeTax: 925,
    total: 149_511,
  },
  fees: [{ id: 1, name: 'Delivery', subtotal: 1000, tax: 150, taxPercent: 15, total: 1150 }],
}

type Node = ReturnType<typeof screen.toJSON> | string

const read = (node: Node): string =>
  typeof node === 'string'
    ? node
    : [node]
        .flat()
        .map(part => (part?.children ?? []).map(read).join(''))
        .join('')

/** Whole texts: what stands in a text of its own within another belongs to it. */
const getTexts = (node: Node): string[] => {
  if (typeof node === 'string' || !node) return []
  if (Array.isArray(node)) return node.flatMap(getTexts)
  return node.type === 'Text' ? [read(node)] : (node.children ?? []).flatMap(getTexts)
}

const getAmounts = () =>
  getTexts(screen.toJSON())
    .map(text => /^(-?).*?([\d,]+\.\d+)/.exec(getLatinDigits(text)))
    .filter(amount => amount !== null)
    .map(([, sign, amount = '']) => Number(sign + amount.replace(',', '')))

const places: [CountryCode, Locale][] = [
  ['SA', 'en'],
  ['SA', 'ar'],
  ['BH', 'en'],
  ['BH', 'ar'],
  ['AE', 'ar'],
]

it.each(places)('the rows add up to the total in %s, %s', (country, locale) => {
  render(<CheckoutSummary />, createSurroundings(locale, setCountry(country), doCreateBasketDone(basket)))
  const amounts = getAmounts()
  expect(amounts).toHaveLength(8)
  const total = amounts.pop()
  const sum = amounts.reduce((all, amount) => all + amount, 0)
  expect(sum.toFixed(3)).toBe(total?.toFixed(3))
})

it('leaves out what costs nothing', () => {
  const totals = {
    itemsSubtotal: 1304,
    itemsTax: 196,
    taxPercent: 15,
    discountedAmount: 0,
    serviceFeePercent: 0,
    total: 1500,
  }
  render(<CheckoutSummary />, createSurroundings('en', doCreateBasketDone({ totals, fees: [] })))
  expect(getAmounts()).toEqual([13.04, 1.96, 15])
})
