import { NoAnswer } from './http'

/** The connection that took the answer away needs a moment to come back, in milliseconds. */
const PAUSE = 2000

const readTwice = <State>(read: () => Promise<State>) =>
  read().catch((failure: unknown) => {
    if (failure instanceof NoAnswer) throw failure
    return new Promise(resolve => setTimeout(resolve, PAUSE)).then(read)
  })

/**
 * For `catch`, where only the answer to a request may have been lost, or somebody else was quicker. What `read` gives tells:
 * where it shows the change, the request has worked. What can't be read tells nothing. What `isDone` throws takes the place
 * of the failure: it knows better why.
 */
export const unlessDone =
  <State>(read: () => Promise<State>, isDone: (state: State) => boolean) =>
  async (failure: unknown): Promise<void> => {
    if (!(await readTwice(read).then(isDone, () => false))) throw failure
  }
