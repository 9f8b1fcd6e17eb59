import { renderHook } from '@testing-library/react-native'
import { useSelector } from 'react-redux'
import { getTranslation } from '../i18n/translate'
import { errorsSelector } from '../selectors/errors'
import { saveError } from '../state/errors'
import { answerDialog } from '../testing/answerDialog'
import { createSurroundings } from '../testing/surroundings'
import { processError } from '../utils/failures'
import { useErrorHandler } from './useErrorHandler'

test('several open screens tell a saved failure once, and clear it before it is dismissed', async () => {
  const { store, wrapper } = createSurroundings('en', saveError({ errors: ['No such card', 'Try again'] }))
  const dismiss = jest.fn()
  const useScreen = () => useErrorHandler(useSelector(errorsSelector)?.errors, dismiss)
  renderHook(() => [useScreen(), useScreen()], { wrapper })

  expect(store.getState().errors).toBeNull()
  expect(dismiss).not.toHaveBeenCalled()
  expect(await answerDialog()).toMatchObject({ title: 'Checkout Error', message: 'No such card\nTry again' })
  expect(dismiss).toHaveBeenCalledTimes(1)
  expect(await answerDialog()).toBeUndefined()
})

test('a failure from elsewhere shows, though nothing is saved', async () => {
  renderHook(() => useErrorHandler('No answer', undefined, 'Cards'), createSurroundings())
  expect(await answerDialog()).toMatchObject({ title: 'Cards', message: 'No answer' })
})

test.each([
  ['no signal', undefined],
  ['a server that is down', { response: { status: 503, data: '' } }],
])("%s has no words of its own: the customer reads the app's, in their language", async (_, failure) => {
  const { message, errors } = processError(failure)
  renderHook(() => useErrorHandler(errors, undefined, message), createSurroundings('ar'))
  const t = getTranslation('ar').t
  expect(await answerDialog()).toMatchObject({
    title: t('checkoutScreen.checkoutError'),
    message: t('generalErrors.somethingWentWrong'),
  })
})

test.each([[undefined], [''], [[]]])('%j is no failure, and clears nothing', async errors => {
  const { store, wrapper } = createSurroundings('en', saveError({ error: 'kept' }))
  renderHook(() => useErrorHandler(errors), { wrapper })
  expect(await answerDialog()).toBeUndefined()
  expect(store.getState().errors).toEqual({ error: 'kept' })
})
