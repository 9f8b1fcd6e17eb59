import { renderHook } from '@testing-library/react-native'
import { useSelector } from 'react-redux'
import { getTranslation } from '../i18n/translate'
import { dialogs } from '../platform/dialogs'
import { errorsSelector } from '../selectors/errors'
import { saveError } from '../state/errors'
import { createSurroundings } from '../testing/surroundings'
import { processError } from '../utils/failures'
import { useErrorHandler } from './useErrorHandler'

/** Answers the open dialog, and gives it. */
function answer() {
  const dialog = dialogs.getCurrent()
  if (dialog) dialogs.answer(dialog.id, 0)
  return dialog
}

test('several open screens tell a saved failure once, and clear it before it is dismissed', () => {
  const { store, wrapper } = createSurroundings('en', saveError({ errors: ['No such card', 'Try again'] }))
  const dismiss = jest.fn()
  const useScreen = () => useErrorHandler(useSelector(errorsSelector)?.errors, dismiss)
  renderHook(() => [useScreen(), useScreen()], { wrapper })

  expect(store.getState().errors).toBeNull()
  expect(dismiss).not.toHaveBeenCalled()
  expect(answer()).toMatchObject({ title: 'Checkout Error', message: 'No such card\nTry again' })
  expect(dismiss).toHaveBeenCalledTimes(1)
  expect(answer()).toBeUndefined()
})

test('a failure from elsewhere shows, though nothing is saved', () => {
  renderHook(() => useErrorHandler('No answer', undefined, 'Cards'), createSurroundings())
  expect(answer()).toMatchObject({ title: 'Cards', message: 'No answer' })
})

test.each([
  ['no signal', undefined],
  ['a server that is down', { response: { status: 503, data: '' } }],
])("%s has no words of its own: the customer reads the app's, in their language", (_, failure) => {
  const { message, errors } = processError(failure)
  renderHook(() => useErrorHandler(errors, undefined, message), createSurroundings('ar'))
  const t = getTranslation('ar').t
  expect(answer()).toMatchObject({
    title: t('checkoutScreen.checkoutError'),
    message: t('generalErrors.somethingWentWrong'),
  })
})

test.each([[undefined], [''], [[]]])('%j is no failure, and clears nothing', errors => {
  const { store, wrapper } = createSurroundings('en', saveError({ error: 'kept' }))
  renderHook(() => useErrorHandler(errors), { wrapper })
  expect(answer()).toBeUndefined()
  expect(store.getState().errors).toEqual({ error: 'kept' })
})
