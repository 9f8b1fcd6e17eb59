import * as Localization from 'expo-localization'
import { AppState, type AppStateStatus } from 'react-native'

test('a language that was changed in the settings counts when the customer is back', () => {
  const listen = jest.spyOn(AppState, 'addEventListener')
  const [english] = Localization.getLocales()
  const { getDeviceLanguages } = jest.requireActual<typeof import('./languages')>('./languages')
  const tell = listen.mock.lastCall?.[1] as (state: AppStateStatus) => void
  jest.spyOn(Localization, 'getLocales').mockReturnValue([{ ...english, languageCode: 'ar' }])
  tell('background')
  expect(getDeviceLanguages()).toEqual(['en'])
  tell('active')
  expect(getDeviceLanguages()).toEqual(['ar'])
})
