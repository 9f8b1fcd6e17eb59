import { useCallback, useEffect, useReducer, useState, type ComponentType } from 'react'

type FailureProps = { onRetry: () => void }

/** In milliseconds. */
const PAUSE = 3000

/**
 * A component whose code comes when it is first drawn, or earlier by `load`. What was lost with the connection is asked
 * for again, by `Failure` or else by itself: `lazy` would keep the failure until the app starts anew, and shows loaded
 * code later.
 */
export function loadLater<Props extends object>(
  ask: () => Promise<ComponentType<Props>>,
  Waiting: ComponentType = Nothing,
  Failure?: ComponentType<FailureProps>,
) {
  let Loaded: ComponentType<Props> | undefined
  let asking: Promise<void> | undefined
  const load = () =>
    (asking ??= ask()
      .then(component => void (Loaded = component))
      .finally(() => (asking = undefined)))

  function Later(props: Props) {
    const [, redraw] = useReducer((draws: number) => draws + 1, 0)
    const [hasFailed, setHasFailed] = useState(false)
    const start = useCallback(() => {
      load().then(redraw, () => setHasFailed(true))
    }, [])
    const retry = useCallback(() => {
      setHasFailed(false)
      start()
    }, [start])
    useEffect(() => {
      if (!Loaded) start()
    }, [start])
    useEffect(() => {
      if (!hasFailed || Failure) return
      const pause = setTimeout(retry, PAUSE)
      return () => clearTimeout(pause)
    }, [hasFailed, retry])
    if (Loaded) return <Loaded {...props} />
    return hasFailed && Failure ? <Failure onRetry={retry} /> : <Waiting />
  }
  return Object.assign(Later, { load })
}

const Nothing = () => null
