import { act, renderHook } from '@testing-library/react-native'
import * as appState from '../platform/appState'
import { createSurroundings } from '../testing/surroundings'
import type { OneTimeWindow } from '../types/catalogue'
import type { Locale } from '../types/languages'
import { HOUR, MINUTE, SECOND } from '../utils/durations'
import { useComboCounter } from './useComboCounter'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function count(rest: number, locale: Locale = 'en', published = -HOUR) {
  const at = (offset: number) => new Date(Date.now() + offset).toISOString()
  const schedule = { publishAt: at(published), expiresAt: at(rest) }
  const { result } = renderHook(() => useComboCounter(schedule), { wrapper: createSurroundings(locale).wrapper })
  return { text: () => result.current, wait: (time: number) => act(() => jest.advanceTimersByTime(time)) }
}

it.each([
  ['3 hours left', 3 * HOUR + 20 * MINUTE, 'en'],
  ['2 hours left', 2 * HOUR + 30 * SECOND, 'en'],
  ['4 minutes left', 4 * MINUTE + 10 * SECOND, 'en'],
  ['45 seconds left', 45 * SECOND, 'en'],
  ['', SECOND - 1, 'en'],
  ['', -MINUTE, 'en'],
] as const)('says "%s"', (text, rest, locale) => expect(count(rest, locale).text()).toBe(text))

it('counts in Arabic digits', () => expect(count(45 * SECOND, 'ar').text()).toContain('٤٥'))

it('looks at the clock the more often the nearer the end is', () => {
  const { text, wait } = count(3 * HOUR)
  wait(HOUR - 1)
  expect(text()).toBe('3 hours left')
  wait(1)
  expect(text()).toBe('2 hours left')
  wait(2 * HOUR - 3 * SECOND)
  expect(text()).toBe('3 seconds left')
  wait(3 * SECOND)
  expect(text()).toBe('')
  expect(jest.getTimerCount()).toBe(0)
})

it('has gone on while the phone slept, though its timers stood still', () => {
  const listen = jest.spyOn(appState, 'onAppStateChange')
  const { text } = count(3 * HOUR)
  jest.setSystemTime(Date.now() + 2 * HOUR + 50 * MINUTE)
  act(() => listen.mock.calls.forEach(([tell]) => tell('active')))
  expect(text()).toBe('10 minutes left')
  expect(jest.getTimerCount()).toBe(1)
})

it('is silent where a combo has no end', () => {
  const schedule = { publishAt: '2020-01-01T00:00:00Z', expiresAt: null } as unknown as OneTimeWindow
  expect(renderHook(() => useComboCounter(schedule), createSurroundings()).result.current).toBe('')
})

it('is silent before the combo is on sale', () => expect(count(2 * HOUR, 'en', MINUTE).text()).toBe(''))
