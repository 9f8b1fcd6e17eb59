import type { Translator } from '../../../i18n/translate'
import { showDialog } from '../../../platform/dialogs'

export const tellClosed = (t: Translator) =>
  void showDialog({
    title: t('locationScreen.restaurantClosedTitle'),
    message: t('locationScreen.restaurantClosed'),
  })
