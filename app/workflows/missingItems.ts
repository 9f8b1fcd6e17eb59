import { select } from 'typed-redux-saga'
import { getLocalisedNumber } from '../i18n/numbers'
import { translate } from '../i18n/translate'
import { showDialog } from '../platform/dialogs'
import { getLocale } from '../selectors/session'
import type { Locale } from '../types/languages'

/** Names what does not get into the basket. */
export function describeMissingItems(names: (string | undefined)[], locale: Locale) {
  const { length } = names
  const title =
    length === 1
      ? translate('basketPreviewScreen.info.singular.itemsUnavailable')
      : translate('basketPreviewScreen.info.itemsUnavailable', { count: getLocalisedNumber(length, locale) })
  return { title, message: names.filter(Boolean).join('\n') }
}

/** Nobody should find out at the counter. */
export function* tellMissingItems(names: (string | undefined)[]) {
  if (names.length > 0) void showDialog(describeMissingItems(names, yield* select(getLocale)))
}
