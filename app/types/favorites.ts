export type FavoriteListProduct = { id: number; productId: number; quantity: number }

export type FavoriteProductList = { id: number; name: string; favoriteListProducts: FavoriteListProduct[] }
