/** What a failed request yields. `message` "417" means that the app must be upgraded. */
export type ApiError = { message?: string; error?: string; errors?: string[] }
