import type { Names } from '../../app/types/languages'
import type { ChannelStatus } from '../../app/types/orders'

/** What the customer reads of each step: a short label, and a sentence. */
type StepTexts = { status: Names; statusDescription: Names }

const received: StepTexts = {
  status: { en: 'Received', ar: 'تم الاستلام' },
  statusDescription: { en: 'The restaurant has your order', ar: 'وصل طلبك إلى المطعم' },
}
const preparing: StepTexts = {
  status: { en: 'Preparing', ar: 'قيد التحضير' },
  statusDescription: { en: 'The kitchen is preparing your order', ar: 'المطبخ يحضر طلبك' },
}
const done: StepTexts = {
  status: { en: 'Done', ar: 'اكتمل' },
  statusDescription: { en: 'Enjoy your meal', ar: 'بالهناء والعافية' },
}
const notServed: StepTexts = {
  status: { en: 'Not completed', ar: 'لم يكتمل' },
  statusDescription: { en: 'There was a problem with your order', ar: 'حدثت مشكلة في طلبك' },
}

export const stepTexts: Record<ChannelStatus, StepTexts> = {
  pending: received,
  placed: received,
  customer_arrived: received,
  collecting: preparing,
  scanned: preparing,
  prepared: {
    status: { en: 'Ready', ar: 'جاهز' },
    statusDescription: { en: 'Your order is packed', ar: 'تم تجهيز طلبك' },
  },
  out_for_delivery: {
    status: { en: 'On the way', ar: 'في الطريق' },
    statusDescription: { en: 'Your order is on its way to you', ar: 'طلبك في الطريق إليك' },
  },
  completed: done,
  collected: done,
  picked_up: done,
  delivered: done,
  served: done,
  uncollected: {
    status: { en: 'Not collected', ar: 'لم يتم الاستلام' },
    statusDescription: { en: 'Nobody collected your order', ar: 'لم يستلم أحد طلبك' },
  },
  rejected: notServed,
  failed: notServed,
}

export const arrivalHeard: Names = { en: 'The restaurant knows that you are here', ar: 'عرف المطعم بوصولك' }

/** What a customer can say about an order; the last of each opens a text field. */
const other: Names = { en: 'Other', ar: 'أخرى' }
export const feedbackOptions = {
  positive: [{ en: 'Fast', ar: 'سريع' }, { en: 'Tasty', ar: 'لذيذ' }, other],
  negative: [{ en: 'Late', ar: 'متأخر' }, { en: 'Cold', ar: 'بارد' }, other],
}
