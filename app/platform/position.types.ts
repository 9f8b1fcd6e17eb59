import type { Position } from '../types/location'

export type PositionRequest = {
  highAccuracy: boolean
  /** Milliseconds until the phone gives up. */
  timeout: number
  /** How old a known position may be, in milliseconds, to serve as the answer. */
  maximumAge?: number
  /** The customer has pressed a button for it: after a "no" the phone asks again. */
  isPressed?: boolean
}

export type PositionWatch = {
  highAccuracy: boolean
  /** Metres that the phone must have moved. */
  distance: number
  /** Milliseconds between two positions. */
  interval: number
}

/** Why there is no position. Switched off or out of reach counts as unavailable. */
export class PositionError extends Error {
  constructor(
    readonly reason: 'denied' | 'unavailable' | 'timeout',
    message: string = reason,
  ) {
    super(message)
  }
}

export type PositionDoor = {
  /** Only looks whether the customer allows it. */
  hasPermission: () => Promise<boolean>
  /** Asks the customer, but not again after a "no". */
  requestPermission: () => Promise<boolean>
  /** Asks for the permission first; fails with a `PositionError`. */
  getCurrent: (request: PositionRequest) => Promise<Position>
  /** Returns the way to stop. After an error nothing more comes. */
  watch: (
    watch: PositionWatch,
    onPosition: (position: Position) => void,
    onError: (error: PositionError) => void,
  ) => () => void
  /** Android's prompt to switch the position service on; false when the customer declines. */
  switchOn: () => Promise<boolean>
}
