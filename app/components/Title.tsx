import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import type { TextKey } from '../i18n/translate'
import { text } from '../theme/text'
import { pageTitle } from './pageTitle'
import { Text } from './Text'

/** The heading of a white screen. */
export function Title({ titleKey }: { titleKey: TextKey }) {
  const { t } = useTranslateText()
  const styles = useTitleStyles()
  return (
    <View style={styles.box}>
      <Text {...pageTitle} style={styles.title}>
        {t(titleKey)}
      </Text>
    </View>
  )
}

const useTitleStyles = createPaletteStyles(palette => ({
  box: { paddingHorizontal: 20, paddingVertical: 30 },
  title: { ...text.title, color: palette.maroon },
}))
