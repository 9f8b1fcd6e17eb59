import type { HeroItem, Product } from '../app/types/catalogue'
import { servePractice } from './testing'

const openWorld = servePractice()

test('every picture that the menu names is drawn', async () => {
  const ask = openWorld()
  const products = await ask<Product[]>('GET /v1/branches/31/products?page=1')
  const heroes = await ask<HeroItem[]>('GET /v1/hero_items')
  const addresses = [
    ...products.body.flatMap(({ imageUrl, transparentImageUrl, options }) => [
      imageUrl,
      transparentImageUrl,
      ...options.flatMap(option => option.choices.map(choice => choice.imageUrl ?? 'none')),
    ]),
    ...heroes.body.map(({ imageUrl }) => imageUrl),
  ]
  for (const address of new Set(addresses)) {
    const picture = await ask<string>(`GET ${new URL(address).pathname}`)
    expect([address, picture.headers.get('Content-Type')]).toEqual([address, 'image/svg+xml'])
    // An icon that is missing would leave an empty place.
    expect(picture.body).toMatch(/<path/)
    expect(picture.body).not.toMatch(/scale\([\d.]+\)"><\/g>/)
  }
})
