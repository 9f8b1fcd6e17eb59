import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSelector } from 'react-redux'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import type { Translator } from '../../i18n/translate'
import { device } from '../../platform/device'
import { showDialog } from '../../platform/dialogs'
import { openLink } from '../../platform/links'
import { getIfShouldUpgrade } from '../../selectors/versions'
import { restartInPlace } from '../../state/journey'
import { text } from '../../theme/text'
import { getAppUrl } from '../../utils/deviceInfo'
import { WhiteBottomButton } from '../BottomButton'
import { BrandMark } from '../BrandMark'
import { RedStatusBar } from '../StatusBars'
import { Text } from '../Text'

/** An app that the server no longer takes shows nothing but the way to a newer one. */
export function VersionUpgrade({ t, children }: { t: Translator; children: ReactNode }) {
  const shouldUpgrade = useSelector(getIfShouldUpgrade)
  const styles = useVersionUpgradeStyles()
  const { bottom } = useSafeAreaInsets()
  if (!shouldUpgrade) return children
  return (
    <View style={[styles.container, { paddingBottom: Math.max(40, bottom + 10) }]}>
      <RedStatusBar />
      {/* Large letters must not push the button off the screen: there is no other way on. */}
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <BrandMark />
        <View style={styles.texts}>
          <Text maxFontSizeMultiplier={1.3} style={styles.title} accessibilityRole="header">
            {t('versionUpgrade.title')}
          </Text>
          <Text style={styles.message}>{t('versionUpgrade.message')}</Text>
        </View>
      </ScrollView>
      <WhiteBottomButton buttonText={t('versionUpgrade.upgradeNow')} onPress={() => void upgrade(t)} />
    </View>
  )
}

async function upgrade(t: Translator) {
  // A browser has no store: the newest version comes with the page.
  if (device.platform === 'web') return restartInPlace()
  await showDialog({
    title: t('versionUpgrade.alert.upgradeRequired'),
    message: t(`versionUpgrade.alert.upgradeRequiredMessage.${device.platform === 'ios' ? 'ios' : 'android'}`),
    buttons: [{ text: t('versionUpgrade.ok') }],
  })
  await openLink(getAppUrl())
}

const useVersionUpgradeStyles = createPaletteStyles(palette => ({
  container: {
    flex: 1,
    gap: 20,
    // The brand's brighter red is too light behind white letters.
    backgroundColor: palette.deepRed,
    paddingTop: 40,
    paddingHorizontal: 20,
  },
  content: { flexGrow: 1, alignItems: 'center', paddingTop: 20 },
  texts: { alignItems: 'center', marginVertical: 'auto', paddingTop: 20 },
  title: {
    ...text.bold,
    fontSize: 36,
    textAlign: 'center',
    color: palette.white,
    marginBottom: 20,
  },
  message: { fontSize: 18, textAlign: 'center', color: palette.white },
}))
