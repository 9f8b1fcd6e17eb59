import { noteFirstSight, untilQuestionsAreWelcome } from './firstSight'

test('questions of the phone come after the menu, and also where none comes', async () => {
  jest.useFakeTimers()
  const ask = jest.fn()
  void untilQuestionsAreWelcome().then(ask)
  await jest.advanceTimersByTimeAsync(9999)
  expect(ask).not.toHaveBeenCalled()
  await jest.advanceTimersByTimeAsync(1)
  expect(ask).toHaveBeenCalledTimes(1)

  void untilQuestionsAreWelcome().then(ask)
  noteFirstSight()
  await jest.advanceTimersByTimeAsync(499)
  expect(ask).toHaveBeenCalledTimes(1)
  await jest.advanceTimersByTimeAsync(1)
  expect(ask).toHaveBeenCalledTimes(2)
  jest.useRealTimers()
})
