import { useState } from 'react'
import { ScrollView } from 'react-native'
import { BottomButton, QuietBottomButton } from '../../../components/BottomButton'
import { EmptyNote } from '../../../components/EmptyNote'
import { InputText } from '../../../components/InputText'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { PAGE_FOOT } from '../../../utils/layoutSizes'

type Props = {
  /** The customer has a camera, and may still allow it. */
  isRefused: boolean
  onRetry: () => void
  onCode: (text: string) => void
}

/** In a browser without a camera the code can be typed. */
export function CodeEntry({ isRefused, onRetry, onCode }: Props) {
  const { t } = useTranslateText()
  const styles = useCodeEntryStyles()
  const [text, setText] = useState('')
  const submit = () => {
    if (text.trim()) onCode(text.trim())
  }
  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.content}>
      <EmptyNote
        isFailure
        text={t(`cameraScreen.error.${isRefused ? 'checkPermissions' : 'cameraInitializationFailed'}`)}
        style={styles.note}
      />
      <InputText
        textTheme="dark"
        accessibilityLabel={t('cameraScreen.scanQrCode')}
        placeholder="tarven://store/11"
        isLeftToRight
        autoCapitalize="none"
        autoCorrect={false}
        value={text}
        onChangeText={setText}
        onSubmitEditing={submit}
      />
      <BottomButton buttonText={t('checkoutScreen.okModalButton')} onPress={submit} />
      {isRefused && <QuietBottomButton buttonText={t('cameraScreen.error.retry')} onPress={onRetry} />}
    </ScrollView>
  )
}

const useCodeEntryStyles = createPaletteStyles(palette => ({
  content: {
    flexGrow: 1,
    justifyContent: 'center',
    padding: 20,
    paddingBottom: PAGE_FOOT,
    backgroundColor: palette.white,
  },
  note: { maxWidth: 280, marginTop: 0 },
}))
