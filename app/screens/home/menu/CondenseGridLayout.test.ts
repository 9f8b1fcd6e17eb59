/*
 * Checks the packing on three levels: small blocks drawn as text, single entries turned into
 * pixels, and whole menus of the practice server. The text cases go through toBlocks and draw,
 * which call pack directly; the others use createFromMenuItems, which also picks sizes and
 * pictures.
 */
import { servePractice } from '../../../../practice-server/testing'
import { makeMenuEntry, makeProduct } from '../../../testing/catalogue'
import type { MenuEntry } from '../../../types/catalogue'
import { ALL_FILTER } from '../../../utils/catalogue'
import { filterMenuItems, isCombo } from '../../../utils/menus'
import { CondenseGridLayout } from './CondenseGridLayout'

// Fixed sizes make the pixels predictable: 390 / 3 gives a UNIT of 130. CondenseGridLayout reads
// both values through this module.
jest.mock('../../../utils/layoutSizes', () => ({ MENU_COLUMNS: 3, screenWidth: 390 }))
const UNIT = 130

/** "A2x1 B1x1" as blocks. */
const toBlocks = (text: string) =>
  text.split(' ').map(block => {
    // Width and height have one digit each. The name takes whatever isn't a digit, and draw
    // repeats it in each cell, so it needs to be a single letter.
    const [, name = '', width, height] = block.match(/^(\D+)(\d)x(\d)$/) ?? []
    const data = makeMenuEntry(makeProduct({ name }))
    return { width: Number(width), height: Number(height), data }
  })

/** The packed grid as text, a row after the other. */
function draw(text: string, columns?: number) {
  // Without columns the layout falls back to MENU_COLUMNS, which the mock sets to the same 3 that
  // the empty rows are drawn with.
  const { height, items } = new CondenseGridLayout(columns).pack(toBlocks(text))
  const rows = Array.from({ length: height }, () => Array<string>(columns ?? 3).fill('.'))
  for (const { x, y, width, height: rowSpan, data } of items) {
    for (const row of rows.slice(y, y + rowSpan)) row.fill(data.product.name, x, x + width)
  }
  return rows.map(row => row.join('')).join(' ')
}

const many = (count: number) => Array.from({ length: count }, () => 's1x1').join(' ')

// In the first case sorting gives B D C F A E. After B one column is free; D is too wide, so C is
// pulled forward and D takes C's place in the queue. D then fills the third row, F and A the
// fourth, and E starts the fifth.
it.each([
  ['the largest first, narrower ones pulled forward', 'A1x1 B2x2 C1x2 D3x1 E1x1 F2x1', 'BBC BBC DDD FFA E..'],
  ['equal ones in the order of the server', 'A1x1 B1x1 C1x1 D1x1', 'ABC D..'],
  ['a hole where nothing narrower is left', 'B2x2 X2x1', 'BB. BB. XX.'],
  ['one that is wider than the grid is left out', 'W4x1 A2x1 B1x1', 'AAB'],
  ['24 are sorted', `${many(23)} L2x1`, 'LLs sss sss sss sss sss sss sss s..'],
  ['25 keep their order', `${many(24)} L2x1`, 'sss sss sss sss sss sss sss sss LL.'],
])('packs %s', (_, blocks, packed) => expect(draw(blocks)).toBe(packed))

// Two entries of 2x1 can't share a row of three columns, so the second starts at 130 and the
// height is 2 * 130 = 260. A width of two units is 2 * 130 - 5 = 255.
it('gives tiles in pixels, with the sizes and pictures of the chosen category', () => {
  const entry: MenuEntry = {
    ...makeMenuEntry(makeProduct()),
    width: 2,
    imageUrl: 'whole menu',
    filterHeight: 2,
    filterImageUrl: 'category',
  }
  const { height, items } = CondenseGridLayout.createFromMenuItems([entry, entry], false)
  expect(height).toBe(260)
  expect(items).toEqual([
    { x: 0, y: 0, width: 255, height: 125, imageUrl: 'whole menu', data: entry },
    { x: 0, y: 130, width: 255, height: 125, imageUrl: 'whole menu', data: entry },
  ])
  expect(CondenseGridLayout.createFromMenuItems([entry], true).items).toMatchObject([
    { width: 125, height: 255, imageUrl: 'category' },
  ])
  expect(CondenseGridLayout.createFromMenuItems([], false)).toEqual({ height: 0, items: [] })
})

it('a dish without a size is still sold', () => {
  const { width, height, ...entry } = makeMenuEntry(makeProduct())
  // Missing, null and 0 all end as one unit, so the three dishes stand side by side in the first
  // row.
  const menu = [entry, { ...entry, width: null, height: 0 }] as unknown as MenuEntry[]
  const { items } = CondenseGridLayout.createFromMenuItems([makeMenuEntry(makeProduct()), ...menu], false)
  expect(items).toMatchObject([0, 1, 2].map(column => ({ x: column * UNIT, y: 0, width: 125, height: 125 })))
})

const openWorld = servePractice()

it.each(['branches/11', 'branches/12', 'branches/31', 'delivery_areas/602'])(
  'the menu of %s fills its grid, whatever is chosen',
  async place => {
    const { body: menu } = await openWorld()<MenuEntry[]>(`GET /v1/${place}/menu_items?delivery_method=pickup`)
    const dishes = menu.filter(entry => !isCombo(entry))
    const categories = new Set(dishes.flatMap(({ product }) => product.filterCategories))
    for (const category of [ALL_FILTER, ...categories]) {
      const entries = filterMenuItems(dishes, category)
      const { height, items } = CondenseGridLayout.createFromMenuItems(entries, category !== ALL_FILTER)
      // Adding the gap of 5 to both sides gives back whole cells, so the sum is the area the tiles
      // take in the grid.
      const covered = items.reduce((area, tile) => area + (tile.width + 5) * (tile.height + 5), 0)
      // The category is compared with itself so that a failure names it. Equal lengths show that
      // no dish was dropped, and equal areas that the packed rows have no holes.
      expect([category, items.length, covered]).toEqual([category, entries.length, 3 * UNIT * height])
    }
  },
)
