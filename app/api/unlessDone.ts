/**
 * For `catch`: only the answer may have been lost, or somebody else was quicker. What `read` gives tells: where it shows
 * the change, the request has worked. What can't be read tells nothing.
 */
export const unlessDone =
  <State>(read: () => Promise<State>, isDone: (state: State) => boolean) =>
  async (failure: unknown): Promise<void> => {
    const hasWorked = await read().then(isDone, () => false)
    if (!hasWorked) throw failure
  }
