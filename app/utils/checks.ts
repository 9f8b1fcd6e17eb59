// What comes from outside is looked at by hand: a library for this would be loaded before the menu shows.

export type Check = (value: unknown) => boolean

export const isNumber: Check = value => typeof value === 'number'
export const isText: Check = value => typeof value === 'string'
export const isFilled: Check = value => isText(value) && value !== ''

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

export const isRecordOf =
  (checks: Record<string, Check>): Check =>
  value =>
    isRecord(value) && Object.entries(checks).every(([name, check]) => check(value[name]))

export const isListOf =
  (check: Check): Check =>
  value =>
    Array.isArray(value) && value.every(check)

export const isMissingOr =
  (check: Check): Check =>
  value =>
    value === undefined || check(value)
