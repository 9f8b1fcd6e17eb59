import { vibrate } from '../../platform/vibration'

/** Tells the finger that something went into the basket. */
export const vibrateBasket = () => vibrate(10)
