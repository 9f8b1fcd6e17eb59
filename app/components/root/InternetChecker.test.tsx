import { act, render } from '@testing-library/react-native'
import { InternetContext } from '../../contexts/internet'
import { LocaleContext } from '../../contexts/locale'
import { getTranslation } from '../../i18n/translate'
import { dialogs } from '../../platform/dialogs'
import { answerDialog } from '../../testing/answerDialog'
import { InternetChecker } from './InternetChecker'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const translationObj = getTranslation('en')

test('a lost connection is told after a moment, until it is read or the connection is back', async () => {
  const withInternet = (isConnected: boolean, isTodayNationalDay = false) => (
    <LocaleContext value={{ translationObj, isTodayNationalDay }}>
      <InternetContext value={{ isConnected }}>
        <InternetChecker />
      </InternetContext>
    </LocaleContext>
  )
  const { rerender } = render(withInternet(true))
  /** What is told so many milliseconds after the change. */
  function change(wait: number, ...state: Parameters<typeof withInternet>) {
    rerender(withInternet(...state))
    act(() => jest.advanceTimersByTime(wait))
    return dialogs.getCurrent()?.title
  }
  const notice = 'Internet connection is not available'
  expect([change(1900, false), change(5000, true)]).toEqual([undefined, undefined])
  expect([change(2000, false), change(0, true)]).toEqual([notice, undefined])
  expect(change(2000, false)).toBe(notice)
  await answerDialog()
  expect([change(5000, false), change(2000, false, true)]).toEqual([undefined, notice])
})
