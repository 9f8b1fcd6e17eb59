import { getContext, put } from 'typed-redux-saga'
import type { Load } from '../api/makeApiCall'
import { translate, type TextKey } from '../i18n/translate'
import { showDialog } from '../platform/dialogs'
import { followScreen } from '../platform/navigation'
import { saveError } from '../state/errors'
import type { ApiError } from '../types/failures'
import { getFailureTexts, getReadableText } from '../utils/failures'

/**
 * For a request that begins now: gives the way to tell of its failure. The screen that asked shows it. Once that has
 * closed, a dialog with the given title does; without a title nobody is told. A later screen would take the failure for
 * its own, and the payment would close.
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
