import { act } from '@testing-library/react-native'
import { dialogs } from '../platform/dialogs'

/** Presses the button at this place in the open dialog, if there is one, and gives what it has said. */
export async function answerDialog(place = 0) {
  const dialog = dialogs.getCurrent()
  await act(async () => dialog && dialogs.answer(dialog.id, place))
  return dialog
}
