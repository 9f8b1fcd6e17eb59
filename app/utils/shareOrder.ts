import { listWords } from '../i18n/lists'
import { getLocalisedNumber } from '../i18n/numbers'
import type { Translator } from '../i18n/translate'
import type { Branch } from '../types/branches'
import type { PlacedOrder } from '../types/orders'
import { getMapUrl } from './webLinks'

type SharedOrder = Pick<PlacedOrder, 'tarvenIdentifier'> & { branch?: SharedBranch | null }
type SharedBranch = Partial<Pick<Branch, 'name' | 'city' | 'addressDescription' | 'latitude' | 'longitude'>>

/** Tells somebody else where to pick the order up. */
export function getShareOrderText(order: SharedOrder | undefined, t: Translator, locale: string) {
  if (!order) return ''
  const { tarvenIdentifier, branch } = order
  const number = getLocalisedNumber(tarvenIdentifier, locale)
  return [
    `${t('orderScreen.shareOrder.tarvenPickupOrder')}\n\n`,
    tarvenIdentifier && `${t('orderScreen.orderNumber')} ${number}\n\n`,
    branch?.name && branch.city && `${listWords(branch.name, branch.city)}\n`,
    branch?.addressDescription && `${branch.addressDescription}\n`,
    branch?.latitude && branch.longitude && `\n${getMapUrl(branch.latitude, branch.longitude)}`,
  ]
    .filter(Boolean)
    .join('')
}
