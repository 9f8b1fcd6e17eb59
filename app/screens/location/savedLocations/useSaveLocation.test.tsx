import { act, renderHook, waitFor } from '@testing-library/react-native'
import { askServer } from '../../../api/askServer'
import { queryClient } from '../../../api/queryClient'
import { createSurroundings } from '../../../testing/surroundings'
import { useSaveLocation } from './useSaveLocation'

jest.mock('../../../api/askServer', () => ({
  ...jest.requireActual<typeof import('../../../api/askServer')>('../../../api/askServer'),
  askServer: jest.fn(),
}))
const server = jest.mocked(askServer)

const fields = {
  name: '',
  buildingInformation: 'Tower 3',
  additionalInstruction: '',
  floorNumber: '',
  apartmentNumber: '12',
}
const home = {
  locationName: 'Home',
  savedLocationId: 7,
  latitude: 24.7,
  longitude: 46.6,
  replaceTo: 'Payment',
} as const

afterAll(() => queryClient.clear())

function open(route: Parameters<typeof useSaveLocation>[0]) {
  const { wrapper, actions } = createSurroundings()
  const hook = renderHook(() => useSaveLocation(route), { wrapper })
  return { ...hook, types: () => actions.map(({ type }) => type) }
}

test('a floor that was emptied is emptied on the server, and the moved point is saved', async () => {
  server.mockResolvedValue({ id: 7 })
  const { result, types } = open({ ...home, floorNumber: 4 })
  await act(() => result.current.save(fields, 'Home'))
  expect(server.mock.lastCall?.[1]).toEqual({
    body: {
      deliveryLocation: expect.objectContaining({ latitude: 24.7, floorNumber: null, apartmentNumber: '12' }) as object,
    },
  })
  expect(types()).toEqual(['SAVED_LOCATION_ASYNC'])
})

test('who skips while a save is on its way goes one way alone', async () => {
  let answer = (_: object) => {}
  server.mockReturnValue(new Promise(resolve => (answer = resolve)))
  const { result, types } = open({ latitude: 24.7, longitude: 46.6 })
  act(() => void result.current.save(fields, 'Home'))
  await waitFor(() => expect(result.current.isSaving).toBe(true))
  act(() => result.current.skip())
  await act(async () => answer({ id: 8 }))
  expect(types()).toEqual(['CONFIRM_DELIVERY_LOCATION'])
})
