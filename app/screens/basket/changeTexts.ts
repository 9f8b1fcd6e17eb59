import { getLocalisedNumber } from '../../i18n/numbers'
import type { Translator } from '../../i18n/translate'
import type { Locale } from '../../types/languages'
import { OrderFlowChange } from '../../utils/orderChannels'

type Change = (typeof OrderFlowChange)[keyof typeof OrderFlowChange]

const toDelivery: (Change | undefined)[] = [OrderFlowChange.PICKUP_TO_DELIVERY, OrderFlowChange.DELIVERY_TO_DELIVERY]

export const getBasketHeaderText = (t: Translator, change: Change | undefined) =>
  toDelivery.includes(change)
    ? t('basketPreviewScreen.info.beforeDeliveryChange')
    : t('basketPreviewScreen.info.beforeBranchChange')

/** How many dishes the new menu lacks, and how many cost something else there. */
export function getBasketChangeText(
  t: Translator,
  locale: Locale,
  branch: string | undefined,
  unavailable: number,
  repriced: number,
) {
  const count = (amount: number) => ({ count: getLocalisedNumber(amount, locale) })
  const lost =
    unavailable === 1
      ? t('basketPreviewScreen.info.singular.itemsUnavailable')
      : unavailable && t('basketPreviewScreen.info.itemsUnavailable', count(unavailable))
  const dearer =
    repriced === 1
      ? t('basketPreviewScreen.info.singular.itemsPriceChanged')
      : repriced && t('basketPreviewScreen.info.itemsPriceChanged', count(repriced))
  if (!lost && !dearer) return ''
  const changes = [lost, dearer].filter(Boolean).join(t('basketPreviewScreen.info.and'))
  return branch ? changes + t('basketPreviewScreen.info.atBranch', { branch }) : changes
}
