import { translate } from '../i18n/translate'
import { showDialog } from '../platform/dialogs'

/** Tells what went wrong in a group order. An empty title stays empty. */
export const alertError = (message: string, { title, onDismiss }: { title?: string; onDismiss?: () => void } = {}) =>
  void showDialog({
    title: title ?? translate('checkoutScreen.groupOrder.groupBasket'),
    message,
    buttons: [{ text: translate('checkoutScreen.groupOrder.errors.dismiss'), onPress: onDismiss }],
  })

/** The basket of the whole group would grow past the largest total. */
export const alertTotalMaxout = () =>
  alertError(translate('checkoutScreen.basketMaxAlert.text'), {
    title: translate('checkoutScreen.basketMaxAlert.title'),
  })
