/** No store stands behind a browser. */
export const requestStoreReview = async () => false
