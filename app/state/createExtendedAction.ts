import type { UnknownAction } from '@reduxjs/toolkit'

/**
 * A creator for the few actions that carry more than a type and a payload (callbacks, a query). Like the toolkit's own
 * creators it knows its type and works as a pattern for workflows and reducers.
 */
export function createExtendedAction<Type extends string, Given extends unknown[], Members extends object>(
  type: Type,
  build: (...given: Given) => Members,
) {
  type Action = Members & { type: Type }
  const create = (...given: Given): Action => ({ ...build(...given), type })
  return Object.assign(create, {
    type,
    toString: () => type,
    match: (action: UnknownAction): action is Action & UnknownAction => action.type === type,
  })
}
