import { useFonts } from 'expo-font'

const FACE = 'digital-7'
const fonts = { [FACE]: require('dseg/fonts/DSEG7-Classic/DSEG7Classic-Bold.ttf') as number }

/** The digits of a counter's screen, loaded with the first ticket that shows them; the usual ones until then. */
export function useTicketFont() {
  const [isLoaded] = useFonts(fonts)
  return isLoaded ? FACE : 'HelveticaNeue-Bold'
}
