import type { ApplePay, HyperPay } from './payment.types'

/** In the browser of a customer: the practice server's stand-ins would send the card there. See metro.config.js. */
export const hyperPay: HyperPay | null = null
export const applePay: ApplePay | null = null
