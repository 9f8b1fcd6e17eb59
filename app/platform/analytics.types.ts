type Value = string | number | boolean
type Fields = Record<string, Value | undefined>

/** What an event tells beside its name; a member without a value is left out. */
export type EventParameters = Record<string, Value | Fields | Fields[] | undefined>

export type Analytics = {
  logEvent: (name: string, parameters?: EventParameters) => void
  /** Null after a sign-out. */
  setUserId: (id: string | null) => void
  setUserProperties: (properties: Record<string, string>) => void
}
