import { z } from 'zod'
import type { MenuEntry } from '../app/types/catalogue'
import { pictureAddress, productAnswer } from './answers'
import { countries } from './countries'
import { readCountry } from './geography'
import { localMenuOf, type Place } from './pricing'
import { findById, idField, notFound, pageOf, readQuery, type Api, type Call } from './requests'
import { deliveryAreas } from './seed/branches'
import { suggestedItems } from './seed/dishDetails'
import { say, type StoredProduct, type TileSize } from './world'

const PRODUCTS_A_PAGE = 30

const generalProducts = (c: Call) => c.var.world.products.filter(({ countryCode }) => countryCode === readCountry(c))

/** What a branch or a delivery area sells, and its place for the prices. */
function localProducts(c: Call): { products: StoredProduct[]; place: Place } {
  const isBranch = c.req.path.includes('/branches/')
  const { id, countryCode } = isBranch
    ? findById(c.var.world.branches, c.req.param('id'))
    : { ...findById(deliveryAreas, c.req.param('id')), countryCode: 'SA' }
  const place = isBranch ? { branchId: id } : { deliveryAreaId: id }
  const { missing = [] } = localMenuOf(place)
  const products = c.var.world.products.filter(
    product => product.countryCode === countryCode && !missing.includes(product.id),
  )
  return { products, place }
}

type Tiles = NonNullable<StoredProduct['tiles']>

function menuOf(c: Call, products: StoredProduct[], sizeOf: (tiles: Tiles, id: number) => TileSize, place?: Place) {
  return products.flatMap((product): MenuEntry[] => {
    if (!product.tiles) return []
    const { width, height } = sizeOf(product.tiles, product.id)
    const { width: filterWidth, height: filterHeight } = product.tiles.filter
    return [
      {
        product: productAnswer(c, product, place),
        countryCode: product.countryCode,
        imageUrl: pictureAddress(c, `product/${product.id}/${width}x${height}`),
        filterImageUrl: pictureAddress(c, `product/${product.id}/${filterWidth}x${filterHeight}`),
        width,
        height,
        filterWidth,
        filterHeight,
      },
    ]
  })
}

const productQuery = z.object({ branchId: idField.optional(), deliveryAreaId: idField.optional() })

export function menu(api: Api) {
  api.get('/v1/products', c =>
    c.json(pageOf(c, generalProducts(c), PRODUCTS_A_PAGE).map(product => productAnswer(c, product))),
  )

  api.get('/v1/menu_items', c => c.json(menuOf(c, generalProducts(c), tiles => tiles.rows)))

  for (const place of ['branches', 'delivery_areas']) {
    api.get(`/v1/${place}/:id/products`, c => {
      const { products, place } = localProducts(c)
      return c.json(pageOf(c, products, PRODUCTS_A_PAGE).map(product => productAnswer(c, product, place)))
    })
    api.get(`/v1/${place}/:id/menu_items`, c => {
      const { products, place } = localProducts(c)
      const { tiles: localTiles } = localMenuOf(place)
      return c.json(menuOf(c, products, (tiles, id) => localTiles?.[id] ?? tiles.mosaic, place))
    })
  }

  api.get('/v2/products/:id', c => {
    const place = readQuery(c, productQuery)
    const product = findById(c.var.world.products, c.req.param('id'))
    return localMenuOf(place).missing?.includes(product.id) ? notFound() : c.json(productAnswer(c, product, place))
  })

  api.get('/v1/hero_items', c => {
    const { idShift } = countries[readCountry(c)]
    const items = c.var.world.heroItems.map(({ icons, ...item }) => ({
      ...item,
      productId: item.productId && item.productId + idShift,
      imageUrl: pictureAddress(c, `hero/${item.id}`),
      categories: item.categories?.map(category => ({
        ...category,
        displayTitle: say(category.displayTitle, c.var.locale),
      })),
    }))
    return c.json(items)
  })

  api.get('/v1/suggested_items', c => {
    const { idShift } = countries[readCountry(c)]
    const items = suggestedItems.map(id => findById(c.var.world.products, id + idShift))
    return c.json(items.map(({ id, name }) => ({ productId: id, displayName: say(name, c.var.locale), active: true })))
  })
}
