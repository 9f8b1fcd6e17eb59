/**
 * Only the answer to a request may have been lost, or somebody else was quicker. What `read` gives tells: where it shows the
 * change, the request has worked. What can't be read tells nothing.
 */
export const hasWorked = <State>(read: () => Promise<State>, isDone: (state: State) => boolean) =>
  read().then(isDone, () => false)

/** The same for `catch`. What `isDone` throws takes the place of the failure: it knows better why. */
export const unlessDone =
  <State>(...change: Parameters<typeof hasWorked<State>>) =>
  async (failure: unknown): Promise<void> => {
    if (!(await hasWorked(...change))) throw failure
  }
