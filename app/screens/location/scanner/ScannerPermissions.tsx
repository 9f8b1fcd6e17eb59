import type { StackScreenProps } from '@react-navigation/stack'
import { ScrollView, View } from 'react-native'
import { BottomBar } from '../../../components/BottomBar'
import { BottomButton, QuietBottomButton } from '../../../components/BottomButton'
import { MidHeader, Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { LocationPin } from '../../../icons/places'
import { ScannerIcon } from '../../../icons/ScannerIcon'
import { navigate } from '../../../platform/navigation'
import { text } from '../../../theme/text'
import type { RootRoutes } from '../../../types/routes'

/** Ordering by a code needs the camera, and the position. How to grant it comes with the route. */
export function ScannerPermissions({ route }: StackScreenProps<RootRoutes, 'ScannerPermissions'>) {
  const { t } = useTranslateText()
  const styles = usePermissionsStyles()
  const { featureName, grantPermission } = route.params
  const isCamera = featureName === 'camera'
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        {isCamera ? <ScannerIcon /> : <LocationPin imageStyle={{ width: 100, height: 100 }} />}
        {isCamera && <MidHeader>{t('cameraScreen.qrCodeScan')}</MidHeader>}
        <Text style={styles.text}>
          {t(`cameraScreen.featureAccess.${isCamera ? 'enableCameraToScan' : 'enableLocationToUseFeature'}`)}
        </Text>
      </ScrollView>
      <BottomBar>
        <BottomButton
          buttonText={t(`cameraScreen.featureAccess.${isCamera ? 'grantCameraButton' : 'grantLocationButton'}`)}
          onPress={grantPermission}
        />
        <QuietBottomButton buttonText={t('cameraScreen.featureAccess.cancelButton')} onPress={() => navigate('Home')} />
      </BottomBar>
    </View>
  )
}

const usePermissionsStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', gap: 12, padding: 20 },
  text: { ...text.passage, textAlign: 'center', color: palette.maroon },
}))
