import { render } from '@testing-library/react-native'
import { InternetContext } from '../../contexts/internet'
import { LocaleContext } from '../../contexts/locale'
import { getTranslation } from '../../i18n/translate'
import { dialogs } from '../../platform/dialogs'
import { answerDialog } from '../../testing/answerDialog'
import { InternetChecker } from './InternetChecker'

const translationObj = getTranslation('en')

test('a connection that comes and goes is told once, and again after the customer has read it', async () => {
  const withInternet = (isConnected: boolean, isTodayNationalDay = false) => (
    <LocaleContext value={{ translationObj, isTodayNationalDay }}>
      <InternetContext value={{ isConnected }}>
        <InternetChecker />
      </InternetContext>
    </LocaleContext>
  )
  const { rerender } = render(withInternet(true))
  for (const isConnected of [false, true, false]) rerender(withInternet(isConnected))
  expect(dialogs.getCurrent()?.title).toBe('Internet connection is not available')
  await answerDialog()
  rerender(withInternet(false))
  expect(dialogs.getCurrent()).toBeUndefined()

  for (const isConnected of [true, false]) rerender(withInternet(isConnected))
  expect(dialogs.getCurrent()).toBeDefined()
  await answerDialog()

  rerender(withInternet(false, true))
  expect(dialogs.getCurrent()).toBeDefined()
  await answerDialog()
})
