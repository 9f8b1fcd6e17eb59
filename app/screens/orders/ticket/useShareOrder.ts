import { useTranslateText } from '../../../contexts/locale'
import { share } from '../../../platform/share'
import type { PlacedOrder } from '../../../types/orders'
import { getShareOrderText } from '../../../utils/shareOrder'

/** Tells somebody else where to pick the order up. */
export function useShareOrder(order: PlacedOrder) {
  const { t, locale } = useTranslateText()
  return () =>
    void share({ title: t('orderScreen.share'), text: getShareOrderText(order, t, locale) }).catch(() => undefined)
}
