import { requireOptionalNativeModule } from 'expo'
import type { ApplePay, HyperPay } from './payment.types'

/** The gateways' own modules. Null in a build without them: nothing can then be paid that way. */
export const hyperPay = requireOptionalNativeModule<HyperPay>('HyperPay')
export const applePay = requireOptionalNativeModule<ApplePay>('ApplePay')
