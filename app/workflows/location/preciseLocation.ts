import { showDialog } from '../../platform/dialogs'
import { openSettings } from '../../platform/links'

/** iOS lets customers give only a rough position. The texts are English in every language. */
export const alertPreciseLocation = () =>
  showDialog({
    title: 'Enable GPS',
    message: 'Please enable Precise location in your settings to continue',
    buttons: [
      { text: 'Open settings', onPress: () => void openSettings() },
      { text: 'Cancel', style: 'cancel' },
    ],
  })
