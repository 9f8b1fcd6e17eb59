import { DISMISSED, dialogs, showDialog } from './dialogs'

const pressOpen = (place: number) => dialogs.answer(dialogs.getCurrent()?.id ?? 0, place)

test('a second question waits for the first, and each asker gets its own answer', async () => {
  const deleted = jest.fn()
  const first = showDialog({ title: 'Delete?', buttons: [{ text: 'Cancel' }, { text: 'Delete', onPress: deleted }] })
  const second = showDialog({ title: 'Sure?', cancelable: true })

  expect(dialogs.getCurrent()?.title).toBe('Delete?')
  pressOpen(1)
  expect(dialogs.getCurrent()?.title).toBe('Sure?')
  pressOpen(DISMISSED)
  expect(dialogs.getCurrent()).toBeUndefined()

  expect([await first, await second]).toEqual([1, DISMISSED])
  expect(deleted).toHaveBeenCalledTimes(1)
})

test('a quick second press does not answer the next question', async () => {
  void showDialog({ title: 'Pay again?' })
  void showDialog({ title: 'Delete the card?' })
  const id = dialogs.getCurrent()?.id ?? 0
  dialogs.answer(id, 0)
  dialogs.answer(id, 0)
  expect(dialogs.getCurrent()?.title).toBe('Delete the card?')
  pressOpen(0)
})

test('a button may ask the next question', async () => {
  void showDialog({ buttons: [{ text: 'Next', onPress: () => void showDialog({ title: 'Second' }) }] })
  pressOpen(0)
  expect(dialogs.getCurrent()?.title).toBe('Second')
  pressOpen(0)
})

test('a question is taken back when nobody needs the answer any more', async () => {
  const recovery = new AbortController()
  const answer = showDialog({ title: 'Try again?', signal: recovery.signal })
  void showDialog({ title: 'Delete?' })
  recovery.abort()
  expect(dialogs.getCurrent()?.title).toBe('Delete?')
  expect(await answer).toBe(DISMISSED)
  pressOpen(0)
})
