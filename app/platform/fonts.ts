import { Arimo_400Regular } from '@expo-google-fonts/arimo/400Regular'
import { Arimo_500Medium } from '@expo-google-fonts/arimo/500Medium'
import { useFonts } from 'expo-font'
import { Platform } from 'react-native'

const fonts = {
  SaudiRiyalFont: require('@emran-alhaddad/saudi-riyal-font/fonts/regular/saudi_riyal.ttf') as number,
  // iOS brings the family of the app itself.
  ...(Platform.OS === 'android' && { HelveticaNeue: Arimo_400Regular, 'HelveticaNeue-Medium': Arimo_500Medium }),
}

/** Whether the texts can be drawn. Letters of another font are better than no app. */
export function useAppFonts() {
  const [isLoaded, error] = useFonts(fonts)
  return isLoaded || error !== null
}
