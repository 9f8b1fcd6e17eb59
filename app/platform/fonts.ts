import { useFonts } from 'expo-font'
import { Platform } from 'react-native'

const riyal = { SaudiRiyalFont: require('@emran-alhaddad/saudi-riyal-font/fonts/regular/saudi_riyal.ttf') as number }

/** iOS brings the family of the app itself. */
const fonts =
  Platform.OS === 'android'
    ? {
        ...riyal,
        HelveticaNeue: require('@expo-google-fonts/arimo/400Regular/Arimo_400Regular.ttf') as number,
        'HelveticaNeue-Medium': require('@expo-google-fonts/arimo/500Medium/Arimo_500Medium.ttf') as number,
        'HelveticaNeue-Bold': require('@expo-google-fonts/arimo/700Bold/Arimo_700Bold.ttf') as number,
      }
    : riyal

/** Whether the texts can be drawn. Letters of another font are better than no app. */
export function useAppFonts() {
  const [isLoaded, error] = useFonts(fonts)
  return isLoaded || error !== null
}
