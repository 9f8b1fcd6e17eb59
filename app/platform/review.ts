import * as StoreReview from 'expo-store-review'

/** Asks the store to ask for a review; the store decides whether the customer sees anything. */
export const requestStoreReview = () => StoreReview.requestReview().catch(() => undefined)
