/** A push message as the push service delivers it; the server writes `data`. */
export type PushMessage = { data?: Record<string, unknown> }
