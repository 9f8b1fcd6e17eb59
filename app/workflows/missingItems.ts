import { select } from 'typed-redux-saga'
import { getLocalisedNumber } from '../i18n/numbers'
import { translate } from '../i18n/translate'
import { showDialog } from '../platform/dialogs'
import { getLocale } from '../selectors/session'

/** Names what did not get into the basket: nobody should find that out at the counter. */
export function* tellMissingItems(names: (string | undefined)[]) {
  const { length } = names
  if (length === 0) return
  const count = getLocalisedNumber(length, yield* select(getLocale))
  const title =
    length === 1
      ? translate('basketPreviewScreen.info.singular.itemsUnavailable')
      : translate('basketPreviewScreen.info.itemsUnavailable', { count })
  void showDialog({ title, message: names.filter(Boolean).join('\n') })
}
