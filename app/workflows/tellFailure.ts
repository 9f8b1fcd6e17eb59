import { getContext, put } from 'typed-redux-saga'
import type { Load } from '../api/makeApiCall'
import { translate, type TextKey } from '../i18n/translate'
import { showDialog } from '../platform/dialogs'
import { followScreen } from '../platform/navigation'
import { saveError } from '../state/errors'
import type { ApiError } from '../types/failures'
import { getFailureTexts, getReadableText } from '../utils/failures'

/**
 * For a request that begins now. The screen that asked shows its failure. Where it has closed meanwhile, a dialog with that
 * title does, or nothing: kept for a later screen, the failure would pass for that one's own, and close the payment.
 */
export function prepareToTell(title?: TextKey) {
  const isScreenOpen = followScreen()
  return function* (failure: ApiError) {
    const load = yield* getContext<Load | undefined>('load')
    if (load?.isRepeated) return
    if (isScreenOpen()) yield* put(saveError(failure))
    else if (title)
      void showDialog({
        title: translate(title),
        message: getReadableText(getFailureTexts(failure)) || translate('generalErrors.somethingWentWrong'),
        buttons: [{ text: translate('orderScreen.cancelDialog.dismiss'), style: 'cancel' }],
      })
  }
}
