import { act, renderHook } from '@testing-library/react-native'
import { dialogs } from '../../platform/dialogs'
import { setDeliveryAvailability } from '../../state/location'
import { answerDialog } from '../../testing/answerDialog'
import { createSurroundings } from '../../testing/surroundings'
import type { DeliveryAvailability } from '../../types/location'
import { useDeliveryUnavailable } from './useDeliveryUnavailable'

const available: DeliveryAvailability = { status: 'available', details: 'Riyadh', deliveryAreaId: 3 }
const closed: DeliveryAvailability = {
  status: 'no_open_branches',
  details: 'All branches are closed',
  deliveryAreaId: null,
}

test.each([
  ['the first answer says so', false, [closed, available, { ...closed, details: 'Still closed' }], closed.details],
  ['it comes later', false, [available, closed], undefined],
  ['another screen is in sight', true, [closed], undefined],
])('says that no branch is open: %s', async (_, isSuppressed, answers, message) => {
  const { store, wrapper } = createSurroundings()
  const { rerender } = renderHook(({ hidden }: { hidden: boolean }) => useDeliveryUnavailable(hidden), {
    wrapper,
    initialProps: { hidden: isSuppressed },
  })
  for (const answer of answers) act(() => void store.dispatch(setDeliveryAvailability(answer)))
  rerender({ hidden: false })

  expect((await answerDialog())?.message).toBe(message)
  expect(dialogs.getCurrent()).toBeUndefined()
})
