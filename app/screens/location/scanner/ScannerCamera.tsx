import { useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDispatch } from 'react-redux'
import { useIsBranchRefused } from '../../../api/branches'
import { MidHeader, Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { WarningIcon } from '../../../icons/notices'
import { isAppActive, onAppStateChange } from '../../../platform/appState'
import { CodeScanner } from '../../../platform/CodeScanner'
import { device } from '../../../platform/device'
import { showDialog } from '../../../platform/dialogs'
import { goBack } from '../../../platform/navigation'
import { useNews } from '../../../platform/news'
import { scanInvalidQrCode } from '../../../state/analytics'
import { text as textRoles } from '../../../theme/text'
import { readBranchCode } from '../../../utils/branchCodes'
import { CameraMarker } from './CameraMarker'
import { CodeEntry } from './CodeEntry'
import { useHandOver } from './useHandOver'

/** Android's camera shows nothing when it is woken as soon as it reports, in milliseconds. */
const START_DELAY = device.platform === 'android' ? 300 : 0

/** The live picture. A screen above it, or another app, pauses the camera. */
export function ScannerCamera() {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useScannerStyles()
  const { bottom } = useSafeAreaInsets()
  const isFocused = useIsFocused()
  const isForeground = useIsForeground()
  const [isReady, setIsReady] = useState(false)
  const [failure, setFailure] = useState<string>()
  const [missing, setMissing] = useState<'absent' | 'refused'>()
  const [tries, setTries] = useState(0)
  const [scanned, setScanned] = useState<string>()

  // Back from another screen the same code counts anew.
  const [wasFocused, setWasFocused] = useState(isFocused)
  if (wasFocused !== isFocused) {
    setWasFocused(isFocused)
    if (isFocused) setScanned(undefined)
  }

  useHandOver(scanned)

  const waking = useRef<ReturnType<typeof setTimeout>>(undefined)
  const start = useCallback(() => {
    waking.current = setTimeout(() => setIsReady(true), START_DELAY)
  }, [])
  const hear = useCallback(
    (code: string) => {
      setScanned(code.toLowerCase())
      if (code && !readBranchCode(code)) dispatch(scanInvalidQrCode())
    },
    [dispatch],
  )
  const retry = () => {
    setFailure(undefined)
    setMissing(undefined)
    setTries(tries + 1)
  }
  const fail = (message: string) => {
    clearTimeout(waking.current)
    setIsReady(false)
    setFailure(message || t('cameraScreen.error.cameraInitializationFailed'))
    void showDialog({
      title: t('cameraScreen.error.cameraError'),
      message: t('cameraScreen.error.cameraErrorMessage'),
      buttons: [
        { text: t('cameraScreen.error.retry'), onPress: retry },
        { text: t('cameraScreen.error.goBack'), style: 'cancel', onPress: goBack },
      ],
    })
  }

  // A code of ours may be that of a restaurant that is gone.
  const code = scanned ? readBranchCode(scanned) : undefined
  const isRefused = useIsBranchRefused(code?.branchId ?? 0)
  const isUnknown = !!scanned && (!code || isRefused)
  const words = failure
    ? t('cameraScreen.error.checkPermissions')
    : isUnknown
      ? t('cameraScreen.invalidUrlWarning')
      : scanned
        ? t('cameraScreen.ScanningCode')
        : ''
  useNews(words)

  return (
    <View style={styles.screen}>
      <MidHeader>{t('cameraScreen.scanQrCode')}</MidHeader>
      <View style={styles.camera}>
        {failure ? (
          <Text style={styles.failure}>{`${t('cameraScreen.error.cameraError')}: ${failure}`}</Text>
        ) : missing ? (
          <CodeEntry isRefused={missing === 'refused'} onRetry={retry} onCode={hear} />
        ) : (
          <>
            <CodeScanner
              key={tries}
              label={t('cameraScreen.scanQrCode')}
              isActive={isReady && isFocused && isForeground}
              onReady={start}
              onError={fail}
              onMissing={setMissing}
              onCode={hear}
              style={styles.picture}
            />
            <CameraMarker />
          </>
        )}
      </View>
      <View
        accessibilityLiveRegion="polite"
        // Android would merge it with others, and read nothing out.
        collapsable={false}
        style={[styles.foot, { paddingBottom: Math.max(bottom, 16) }, isUnknown && styles.warning]}
      >
        {isUnknown && <WarningIcon />}
        <Text style={styles.words}>{words}</Text>
      </View>
    </View>
  )
}

function useIsForeground() {
  const [isForeground, setIsForeground] = useState(isAppActive)
  useEffect(() => onAppStateChange(state => setIsForeground(state === 'active')), [])
  return isForeground
}

const useScannerStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  camera: { flex: 1, justifyContent: 'center', backgroundColor: palette.black },
  picture: { flex: 1 },
  failure: { ...textRoles.body, padding: 20, textAlign: 'center', color: palette.white },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8, minHeight: 72, padding: 16 },
  warning: { backgroundColor: palette.yellow10 },
  words: { ...textRoles.body, flexShrink: 1, textAlign: 'center', color: palette.maroon },
}))
