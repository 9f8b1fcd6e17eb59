import type { Dispatch } from '@reduxjs/toolkit'
import { screenChanged } from '../state/analytics'

type Route = { name: string; params?: object }

/** Tells analytics which screen shows. New parameters on the same screen are no change. */
export const handleScreenChange =
  ({ dispatch }: { dispatch: Dispatch }) =>
  (previous: Route | undefined, current: Route | undefined) => {
    if (current && current.name !== previous?.name) {
      dispatch(screenChanged({ screen: current.name, params: current.params }))
    }
  }
