import { isFailure } from '../utils/failures'
import { createApiClient } from './client'
import type { ApiEndpoint } from './endpoints'
import { HttpFailure, NoAnswer } from './http'

type Request = { body?: object; signal?: AbortSignal }

/**
 * The screens' way to the ordering server; workflows have `makeApiCall`. It gives the answer or throws the HTTP
 * client's failure. Nothing that is answered here ends the session or demands a newer app.
 */
export async function askServer<Answer>(endpoint: ApiEndpoint<Answer>, request?: Request) {
  const answer = await createApiClient()(endpoint, request)
  // A refusal may come as a success.
  if (isFailure(answer)) throw new HttpFailure({ status: 200, data: answer })
  return answer
}

/** For `catch`: puts one failure in the place of whatever went wrong. That nobody answered can still be told. */
export const failWith =
  (message: string) =>
  (failure: unknown): never => {
    throw failure instanceof NoAnswer ? new NoAnswer(message) : new Error(message, { cause: failure })
  }

/** What a screen does once its change is through, or has failed. Until a promise is kept the change counts as running. */
export type Callbacks<Answer = unknown> = {
  onSuccess?: (answer: Answer) => unknown
  onError?: (error: Error) => unknown
}
