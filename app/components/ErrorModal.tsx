import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { TopLayer } from '../platform/TopLayer'
import { getErrorMessages } from '../selectors/errors'
import { clearError } from '../state/errors'
import { Backdrop } from './Backdrop'
import { Text } from './Text'
import { Touchable } from './Touchable'

/** Says near the lower edge what went wrong, until the customer taps. */
export function ErrorModal() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useErrorModalStyles()
  const messages = useSelector(getErrorMessages)
  if (!messages?.length) return null

  const close = () => void dispatch(clearError())
  return (
    <TopLayer label={messages.join('\n')} onBack={close}>
      <Backdrop onPress={close} />
      {/* Screen readers don't find the backdrop. */}
      <Touchable accessibilityHint={t('labels.close')} onPress={close} style={styles.strip}>
        {messages.map((message, index) => (
          <Text key={index} style={styles.text}>
            {message}
          </Text>
        ))}
      </Touchable>
    </TopLayer>
  )
}

const useErrorModalStyles = createPaletteStyles(palette => ({
  strip: {
    width: '100%',
    minHeight: '5%',
    marginTop: 'auto',
    marginBottom: 50,
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: 8,
    paddingHorizontal: 16,
    // Small white letters are too faint on the brighter red.
    backgroundColor: palette.deepRed,
  },
  text: { fontSize: 14, textAlign: 'center', color: palette.white },
}))
