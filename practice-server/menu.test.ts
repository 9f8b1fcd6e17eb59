import type { MenuEntry, Product } from '../app/types/catalogue'
import { servePractice } from './testing'

const openWorld = servePractice()

const COLUMNS = 3

type Tile = { width: number; height: number }

/** Cells that stay empty when the app packs these tiles, top down, pulling narrower ones forward where one doesn't fit. */
function countGaps(tiles: Tile[]) {
  const queue = [...tiles]
  if (queue.length < 25) queue.sort((a, b) => b.width * b.height - a.width * a.height || b.height - a.height)
  const used = new Set<number>()
  const isFree = (cell: number, { width, height }: Tile) =>
    (cell % COLUMNS) + width <= COLUMNS &&
    Array.from({ length: width * height }, (_, n) => cell + (n % width) + Math.floor(n / width) * COLUMNS).every(
      inside => !used.has(inside),
    )
  let end = 0
  while (queue.length > 0) {
    let cell = 0
    while (used.has(cell)) cell++
    const free = [3, 2, 1].find(width => isFree(cell, { width, height: 1 })) ?? 0
    const next = queue[0] && isFree(cell, queue[0]) ? 0 : queue.findIndex(tile => tile.width <= free)
    const [tile] = queue.splice(Math.max(next, 0), 1)
    if (!tile) break
    while (!isFree(cell, tile)) cell++
    for (let row = 0; row < tile.height; row++) {
      for (let column = 0; column < tile.width; column++) used.add(cell + row * COLUMNS + column)
    }
    end = Math.max(end, Math.floor(cell / COLUMNS) + tile.height)
  }
  return end * COLUMNS - used.size
}

const isCombo = ({ product }: MenuEntry) => product.sections.length > 0

test('branch and area menus fill their grid, with every filter', async () => {
  const ask = openWorld()
  for (const place of ['branches/11', 'branches/12', 'branches/31', 'branches/41', 'delivery_areas/602']) {
    const { body: menu } = await ask<MenuEntry[]>(`GET /v1/${place}/menu_items?delivery_method=pickup`)
    const dishes = menu.filter(entry => !isCombo(entry))
    const groups = new Set(dishes.flatMap(({ product }) => product.filterCategories))
    expect(groups.size).toBe(8)
    const gaps = [...groups].map(group => {
      const shown = dishes
        .filter(({ product }) => product.filterCategories.includes(group))
        .sort((a, b) => a.product.filterOrder - b.product.filterOrder)
      return [group, countGaps(shown.map(entry => ({ width: entry.filterWidth, height: entry.filterHeight })))]
    })
    expect([
      place,
      countGaps(dishes),
      countGaps(menu.filter(isCombo)),
      gaps.filter(([, count]) => count !== 0),
    ]).toEqual([place, 0, 0, []])
  }
})

test('the tiles of the general menu fill their rows', async () => {
  const { body: menu } = await openWorld()<MenuEntry[]>('GET /v1/menu_items?delivery_method=pickup')
  for (const entries of [menu.filter(entry => !isCombo(entry)), menu]) {
    let row: MenuEntry[] = []
    for (const entry of entries) {
      row.push(entry)
      const width = row.reduce((sum, tile) => sum + tile.width, 0)
      expect(width).toBeLessThanOrEqual(COLUMNS)
      expect(new Set(row.map(tile => tile.height)).size).toBe(1)
      if (width === COLUMNS) row = []
    }
    expect(row).toEqual([])
  }
})

test('product lists end with an empty page and hold one country', async () => {
  const ask = openWorld()
  const emirates = '&latitude=25.276987&longitude=55.296249'
  const cases: [string, string, number][] = [
    ['products', '', 51],
    ['products', emirates, 51],
    ['branches/12/products', '', 50],
    ['delivery_areas/601/products', '', 51],
  ]
  for (const [list, query, count] of cases) {
    const products: Product[] = []
    for (let page = 1; ; page++) {
      const { body } = await ask<Product[]>(`GET /v1/${list}?page=${page}&delivery_method=pickup${query}`)
      if (body.length === 0) break
      products.push(...body)
    }
    const country = query ? 'AE' : 'SA'
    expect([list, new Set(products.map(({ id }) => id)).size]).toEqual([list, count])
    expect(
      products.every(({ countryCode, countryCodes }) => countryCode === country && countryCodes?.[0] === country),
    ).toBe(true)
    const ids = new Set(products.map(({ id }) => id))
    const linked = products.flatMap(product => [
      ...product.variations.map(({ productId }) => productId),
      ...product.sections.flatMap(section => section.products.map(({ id }) => id)),
      ...product.similarItems.map(({ productId }) => productId),
    ])
    expect(linked.filter(id => !ids.has(id))).toEqual([])
  }
})

test('names, prices and pictures follow the language, the place and the phone', async () => {
  const ask = openWorld()
  const find = async (query: string, headers = {}) =>
    (await ask<Product>(`GET /v2/products/101?${query}`, { headers })).body
  const plain = await find('channel=pickup&branchId=11')
  expect(plain).toMatchObject({ name: 'Classic Burger', shortName: 'Single', price: 1500, sodium: 2500 })
  expect(plain.imageUrl).toMatch(/^http:.*\/pictures\/product\/101\/2x2\.svg$/)
  expect(await find('channel=pickup&branchId=12')).toMatchObject({ price: 1700 })
  expect(await find('channel=delivery&deliveryAreaId=602')).toMatchObject({ price: 1600 })
  const arabic = await find('channel=pickup&branchId=11', {
    'Accept-Language': 'ar',
    'User-Agent': 'android/2.14.0.512 (x)',
  })
  expect(arabic.name).toBe('برجر كلاسيك')
  expect(arabic.options[0]?.choices[1]?.name).toBe('جبنة')
  expect(arabic.imageUrl).toMatch(/\.png$/)
})

test('a combo lists what its sections offer, in their own order', async () => {
  const ask = openWorld()
  const { body: meal } = await ask<Product>('GET /v2/products/1121?channel=pickup&branchId=41')
  expect(meal.totalRequiredSections).toBe(2)
  expect(meal.sections).toMatchObject([
    { name: 'Drink', requiredSelections: 1, products: [{ id: 1131 }, { id: 1170 }, { id: 1171 }] },
    { name: 'Sides', requiredSelections: 2, products: [{ id: 1130 }, { id: 1133 }, { id: 1134 }] },
    { name: 'Add-ons', requiredSelections: 0, isUpselling: true, products: [{ id: 1132, price: 300 }, { id: 1137 }] },
  ])
})

test('the weekend box is always within a window of its own, until one is set', async () => {
  const ask = openWorld()
  const find = async () => (await ask<Product>('GET /v2/products/123?channel=pickup&branchId=11')).body.oneTimeSchedule
  const first = await find()
  await ask('POST /practice/clock', { body: { advanceSeconds: 130 * 60 } })
  const second = await find()
  expect(Date.parse(second?.expiresAt ?? '') - Date.parse(first?.expiresAt ?? '')).toBe(125 * 60_000)
  const oneTimeSchedule = { publishAt: '2026-01-01T00:00:00.000Z', expiresAt: '2026-01-02T00:00:00.000Z' }
  await ask('PATCH /practice/products/123', { body: { oneTimeSchedule } })
  expect(await find()).toEqual(oneTimeSchedule)
})
