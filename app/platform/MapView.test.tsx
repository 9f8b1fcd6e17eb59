import { act, render } from '@testing-library/react-native'
import { Platform } from 'react-native'
import type { MapViewProps as GoogleMapProps } from 'react-native-maps'
import { AppScreens } from '../testing/AppScreens'
import { createSurroundings } from '../testing/surroundings'
import { MapView } from './MapView'
import type { MapHandle } from './MapView.types'
import { goBack, navigate } from './navigation'

const mockOpened: GoogleMapProps['initialRegion'][] = []
jest.mock('react-native-maps', () => ({
  __esModule: true,
  PROVIDER_GOOGLE: 'google',
  Marker: () => null,
  default: function GoogleMap({ ref, initialRegion }: GoogleMapProps & { ref: object }) {
    const { useEffect, useImperativeHandle } = jest.requireActual<typeof import('react')>('react')
    useImperativeHandle(ref as never, () => ({ animateToRegion: () => undefined }))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each map
    useEffect(() => void mockOpened.push(initialRegion), [])
    return null
  },
}))

const region = (latitude: number) => ({ latitude, longitude: 46, latitudeDelta: 0.1, longitudeDelta: 0.1 })

test.each(['android', 'ios'] as const)(
  'on %s the map shows what it was sent to below another screen',
  async platform => {
    jest.replaceProperty(Platform, 'OS', platform)
    mockOpened.length = 0
    const map: { current: MapHandle | null } = { current: null }
    const Location = () => <MapView ref={map} initialRegion={region(1)} />
    render(<AppScreens screens={{ Location }} />, { wrapper: createSurroundings().wrapper })
    await act(async () => navigate('Location'))
    await act(async () => navigate('PickupLocationList'))
    act(() => map.current?.animateToRegion(region(2), 500))
    await act(async () => goBack())
    expect(mockOpened).toEqual(platform === 'android' ? [region(1), region(2)] : [region(1)])
  },
)
