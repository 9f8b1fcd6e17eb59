import { Platform, type TextStyle } from 'react-native'

/** Below white words on a picture. Browsers know it by another name than phones. */
export const softShadow: TextStyle = Platform.select({
  web: { textShadow: '0 1px 3px rgba(0, 0, 0, 0.6)' },
  default: { textShadowColor: 'rgba(0, 0, 0, 0.6)', textShadowOffset: { width: 0, height: 1 }, textShadowRadius: 3 },
})
