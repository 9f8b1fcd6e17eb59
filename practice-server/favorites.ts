import { z } from 'zod'
import { newestFirst, orderAnswer, requireOrder, requireOrders } from './orders'
import { findById, idField, notFound, ok, readBody, requireCustomer, type Api } from './requests'

const quantity = z.number().int().positive()
const name = z.string().trim().min(1)

const newList = z.object({
  favoriteList: z.object({
    name,
    favoriteListProducts: z.array(z.object({ productId: idField, quantity })).default([]),
  }),
})
const renamedList = z.object({ favoriteList: z.object({ name }) })
const productInLists = z.object({
  favoriteListProductBatch: z.object({ productId: idField, quantity, favoriteListIds: z.array(idField) }),
})
const quantities = z.object({ favoriteListProductBatch: z.array(z.object({ id: idField, quantity })) })
const favoriteName = z.object({ favorite: z.object({ favorite_name: z.string().nullable() }) })

/** Favourite lists of products. A change answered without a body would count as failed. */
export function favoriteLists(api: Api) {
  api.get('/v1/favorite_lists', c => c.json(requireCustomer(c).favoriteLists))

  api.post('/v1/favorite_lists', c => {
    const customer = requireCustomer(c)
    const { nextIds } = c.var.world
    const { name, favoriteListProducts } = readBody(c, newList).favoriteList
    const products = favoriteListProducts.map(product => ({ id: nextIds.listProduct++, ...product }))
    const list = { id: nextIds.list++, name, favoriteListProducts: products }
    customer.favoriteLists.push(list)
    return c.json(list)
  })

  api.put('/v1/favorite_lists/:id', c => {
    const list = findById(requireCustomer(c).favoriteLists, c.req.param('id'))
    list.name = readBody(c, renamedList).favoriteList.name
    return c.json(list)
  })

  api.delete('/v1/favorite_lists/:id', c => {
    const customer = requireCustomer(c)
    const list = findById(customer.favoriteLists, c.req.param('id'))
    customer.favoriteLists = customer.favoriteLists.filter(other => other !== list)
    return c.json(ok)
  })

  // Afterwards the product is in exactly the named lists.
  api.put('/v1/product/favorite_list_product_batches', c => {
    const lists = requireCustomer(c).favoriteLists
    const { productId, quantity, favoriteListIds } = readBody(c, productInLists).favoriteListProductBatch
    const wanted = favoriteListIds.map(id => findById(lists, id))
    for (const list of lists) {
      const holds = list.favoriteListProducts.some(product => product.productId === productId)
      if (!wanted.includes(list)) {
        list.favoriteListProducts = list.favoriteListProducts.filter(product => product.productId !== productId)
      } else if (!holds) {
        list.favoriteListProducts.push({ id: c.var.world.nextIds.listProduct++, productId, quantity })
      }
    }
    return c.json(ok)
  })

  api.put('/v1/favorite_list_product_batches', c => {
    const products = requireCustomer(c).favoriteLists.flatMap(list => list.favoriteListProducts)
    const changes = readBody(c, quantities).favoriteListProductBatch
    const changed = changes.map(({ id, quantity }) => ({ product: findById(products, id), quantity }))
    for (const { product, quantity } of changed) product.quantity = quantity
    return c.json(ok)
  })

  api.delete('/v1/favorite_list_products/:id', c => {
    const lists = requireCustomer(c).favoriteLists
    const id = Number(c.req.param('id'))
    const list = lists.find(({ favoriteListProducts }) => favoriteListProducts.some(product => product.id === id))
    if (!list) return notFound()
    list.favoriteListProducts = list.favoriteListProducts.filter(product => product.id !== id)
    return c.json(ok)
  })
}

export function favoriteOrders(api: Api) {
  api.get('/v1/favorites', c => {
    const favorites = newestFirst(requireOrders(c).filter(({ favorite }) => favorite))
    return c.json(favorites.map(order => orderAnswer(c, order)))
  })

  api.post('/v1/orders/:id/favorites', c => {
    const order = requireOrder(c)
    order.favoriteName = readBody(c, favoriteName).favorite.favorite_name
    order.favorite = true
    return c.json(ok)
  })

  // Also follows a removal, and must not bring the mark back.
  api.put('/v1/orders/:id/favorites/:favoriteId', c => {
    const order = requireOrder(c)
    const { favorite_name } = readBody(c, favoriteName).favorite
    if (order.favorite) order.favoriteName = favorite_name
    return c.json(ok)
  })

  api.delete('/v1/orders/:id/favorites/:favoriteId', c => {
    Object.assign(requireOrder(c), { favorite: false, favoriteName: null })
    return c.json(ok)
  })
}
