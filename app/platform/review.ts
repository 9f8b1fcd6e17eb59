import * as StoreReview from 'expo-store-review'

/** Asks the store to ask for a review, and gives whether it offers one; the store decides what the customer sees. */
export async function requestStoreReview() {
  if (!(await StoreReview.isAvailableAsync())) return false
  await StoreReview.requestReview()
  return true
}
