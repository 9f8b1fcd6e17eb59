import type { UnknownAction } from '@reduxjs/toolkit'
import { put } from 'typed-redux-saga'
import { getSelectedItemsForCurrentOrder } from '../selectors/orderItems'
import { dynamicHeroAddedToBasket } from '../state/analytics'
import { addToBasket, addToBasketAsync, deleteBasket, editBasketAsync } from '../state/basket'
import { copyComboSections, copyComboSectionsAsync } from '../state/comboSections'
import { copyOptions, copyOptionsAsync } from '../state/itemOptions'
import { prepareApp } from '../testing/app'
import { makeOption, makeProduct, makeSection } from '../testing/catalogue'
import type { BasketPayload } from '../types/basket'

const openApp = prepareApp()

const burger = makeProduct({ id: 101, options: [makeOption(1)] })
const fries = makeProduct({ id: 130 })
const plain = [makeOption(1)]
/**
 * Choice 1 counts as no choice: an item added with it joins a line that has none.
 */
const withDefault = [makeOption(1, 1)]
/**
 * The second argument is the picked choice, kept with the line as option 1, choice 2.
 */
const withCheese = [makeOption(1, 2)]

/**
 * Puts a line with a given id straight into the state, whereas `add` and `edit` go through the
 * workflows that decide on ids and merging.
 */
const line = (id: number, item = burger, variationId?: number) => addToBasket({ id, item, quantity: 1, variationId })
const choose = (options = plain) => copyOptions({ lineId: 0, options })
const add = (fields?: Partial<BasketPayload>) => addToBasketAsync({ item: burger, quantity: 1, lineId: 0, ...fields })
const edit = (lineId: number, quantity: number, fields?: Partial<BasketPayload>) =>
  editBasketAsync({ item: burger, quantity, lineId, ...fields })

async function run(...actions: UnknownAction[]) {
  const app = await openApp()
  actions.forEach(app.dispatch)
  const state = app.state()
  return { app, state, lines: state.lineItems.map(({ id, quantity }) => `${id}x${quantity}`).join(' ') }
}

describe('an item that is added', () => {
  it.each<[string, UnknownAction[], string]>([
    ['begins with line 1', [add()], '1x1'],
    ['takes the id after the highest', [line(5, fries), line(2, fries), add()], '5x1 2x1 6x1'],
    ['joins a line without choices', [line(1), choose(withDefault), add()], '1x2'],
    ['joins the line with the same choices', [choose(withCheese), add(), choose(withCheese), add()], '1x2'],
    ['with other choices is a new line', [line(1), choose(withCheese), add()], '1x1 2x1'],
    ['in another variation is a new line', [line(1), add({ variationId: 102 })], '1x1 2x1'],
  ])('%s', async (_, actions, lines) => {
    expect((await run(...actions)).lines).toEqual(lines)
  })

  it.each([
    ['joins', 2, '1x2'],
    ['is a new line beside', 3, '1x1 2x1'],
  ])('and is a combo %s one with %d pieces', async (_, pieces, lines) => {
    // The number of pieces is part of what makes two combos the same. Two pieces and two pieces
    // merge into "1x2", two and three stay apart.
    const chosen = (quantity: number) =>
      copyComboSections({ lineId: 0, sections: [makeSection({ 131: quantity, 170: 0 })] })
    const result = await run(chosen(2), add(), chosen(pieces), add())
    expect(result.lines).toEqual(lines)
  })

  it('keeps its choices, and the next one begins without', async () => {
    const { state } = await run(choose(withCheese), add())
    expect(getSelectedItemsForCurrentOrder(state)[0]?.choices).toEqual([{ optionId: 1, choiceId: 2 }])
    expect(state.itemOptions.currentLineOptions?.[0]).toBeUndefined()
  })

  it('leaves the options of the line that it joins', async () => {
    const { state } = await run(line(1), copyOptions({ lineId: 1, options: plain }), add())
    expect(state.itemOptions.currentLineOptions?.[1]).toEqual(plain)
  })

  it('from the carousel is told to the statistics', async () => {
    const { app } = await run(add({ isDynamicHero: true }))
    expect((await app.action(dynamicHeroAddedToBasket)).payload).toEqual({ productId: 101, categoriesId: [] })
  })
})

describe('an edited line', () => {
  const basket = [choose(withCheese), add(), line(2), line(3, fries)]

  it.each<[string, UnknownAction[], string]>([
    ['keeps its place with another quantity', [choose(withCheese), edit(1, 4)], '1x4 2x1 3x1'],
    ['keeps its choices when only a plus was pressed', [edit(1, 2)], '1x2 2x1 3x1'],
    ['goes to the end as a suggestion', [edit(2, 2, { isUpsellItem: true })], '1x1 3x1 2x2'],
    ['joins the line whose choices it takes', [choose(plain), edit(1, 2)], '2x3 3x1'],
    ['is a new line with new choices', [choose([makeOption(2, 2)]), edit(2, 5)], '1x1 3x1 4x5'],
    ['is a new line in another variation', [edit(1, 1, { variationId: 102 })], '2x1 3x1 4x1'],
  ])('%s', async (_, actions, lines) => {
    expect((await run(...basket, ...actions)).lines).toEqual(lines)
  })

  it('still has its cheese after a plus', async () => {
    const { state } = await run(...basket, edit(1, 2))
    expect(getSelectedItemsForCurrentOrder(state)[0]).toMatchObject({ quantity: 2, choices: [{ choiceId: 2 }] })
  })
})

describe('the page of a line shows', () => {
  it.each([
    ['its own choices', withCheese, plain, withCheese],
    [
      'its own choices among all that the product offers by now',
      withCheese,
      [...plain, makeOption(2)],
      [...withCheese, makeOption(2)],
    ],
    ['what the product offers where nothing was kept', undefined, plain, plain],
    ['the options of another variation, however many', withCheese, [makeOption(77)], [makeOption(77)]],
  ])('%s', async (_, stored, offered, shown) => {
    // The first copy is what the line kept, the second what the product offers now. Kept options
    // replace offered ones of the same id; option 77 has no counterpart, so the cheese isn't
    // carried over.
    const { state } = await run(
      line(1),
      copyOptions({ lineId: 1, options: stored }),
      copyOptionsAsync({ lineId: 1, options: offered }),
    )
    expect(state.itemOptions.currentLineOptions?.[0]).toEqual(shown)
  })

  it('the sections of a combo from an old order', async () => {
    const sections = [makeSection({ 131: 0 })]
    const { state } = await run(line(1), copyComboSectionsAsync({ lineId: 1, sections }))
    expect(state.comboSections.currentComboSections?.[0]).toEqual(sections)
  })
})

it('several lines deleted at once leave no choices', async () => {
  const { app } = await run(choose(withCheese), add(), choose([makeOption(2, 2)]), add())
  // Both deletions come from one workflow with no pause between them, so the second must not be
  // missed while the first is handled.
  await app.run(function* () {
    yield* put(deleteBasket({ lineId: 1 }))
    yield* put(deleteBasket({ lineId: 2 }))
  })
  expect(app.state().itemOptions.currentLineOptions).toEqual({})
})
