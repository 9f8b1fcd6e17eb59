import { useSyncExternalStore } from 'react'
import { Pressable, ScrollView, View } from 'react-native'
import Animated, { Keyframe } from 'react-native-reanimated'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { dialogs, DISMISSED, type Dialog, type DialogButton } from '../../platform/dialogs'
import { TopLayer } from '../../platform/TopLayer'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import { Backdrop } from '../Backdrop'
import { glide } from '../glide'
import { Text } from '../Text'

/** Draws the open question of `showDialog`, whichever screen asked. Stands once, at the root. */
export function DialogHost() {
  const dialog = useSyncExternalStore(dialogs.subscribe, dialogs.getCurrent, dialogs.getCurrent)
  return dialog ? (
    <OpenDialog key={dialog.id} dialog={dialog} answer={place => dialogs.answer(dialog.id, place)} />
  ) : null
}

function OpenDialog({ dialog, answer }: { dialog: Dialog; answer: (place: number) => void }) {
  const { t } = useTranslateText()
  const styles = useStyles()
  const { title, message, cancelable = false } = dialog
  const buttons = dialog.buttons?.length ? dialog.buttons : [{ text: t('checkoutScreen.okModalButton') }]
  const fitsOneRow = buttons.length === 2 && buttons.every(({ text }) => text.length < 15)
  const dismiss = () => {
    if (cancelable) answer(DISMISSED)
  }
  const stepBack = () => {
    const cancel = buttons.findIndex(({ style }) => style === 'cancel')
    if (cancelable || cancel < 0) dismiss()
    else answer(cancel)
  }

  return (
    <TopLayer label={title || message || ''} onBack={stepBack}>
      <View style={styles.screen}>
        <Backdrop onPress={dismiss} />
        <Animated.View entering={rise} style={styles.card}>
          <ScrollView contentContainerStyle={styles.words} bounces={false}>
            {title ? (
              <Text style={styles.title} accessibilityRole="header">
                {title}
              </Text>
            ) : null}
            {message ? <Text style={title ? styles.message : styles.loneMessage}>{message}</Text> : null}
          </ScrollView>
          <View style={[styles.buttons, fitsOneRow && styles.row]}>
            {buttons.map((button, place) => (
              <Button
                key={place}
                {...button}
                isOnly={buttons.length === 1}
                isHalf={fitsOneRow}
                onPress={() => answer(place)}
              />
            ))}
          </View>
        </Animated.View>
      </View>
    </TopLayer>
  )
}

function Button({ text, style, isOnly, isHalf, onPress }: DialogButton & { isOnly: boolean; isHalf: boolean }) {
  const styles = useStyles()
  const look = style === 'cancel' && !isOnly ? 'cancel' : style === 'destructive' ? 'destructive' : 'main'
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.button, styles[look], isHalf && styles.half, pressed && styles.pressed]}
    >
      <Text style={[styles.buttonText, look === 'cancel' && styles.cancelText]}>{text}</Text>
    </Pressable>
  )
}

const rise = new Keyframe({
  from: { opacity: 0, transform: [{ scale: 0.94 }, { translateY: 10 }] },
  to: { opacity: 1, transform: [{ scale: 1 }, { translateY: 0 }], easing: glide.easing },
}).duration(glide.duration)

const useStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 28 },
  card: {
    width: '100%',
    maxWidth: 340,
    maxHeight: '80%',
    borderRadius: 3,
    backgroundColor: palette.white,
    boxShadow: `0 16px 40px ${palette.black25}`,
    overflow: 'hidden',
  },
  words: { paddingHorizontal: 24, paddingTop: 28, gap: 10 },
  title: {
    color: palette.cedar,
    ...text.medium,
    fontSize: 19,
    lineHeight: 26,
    textAlign: 'center',
  },
  message: { color: palette.secondaryText, fontSize: 15, lineHeight: 22, textAlign: 'center' },
  loneMessage: { color: palette.cedar, fontSize: 17, lineHeight: 25, textAlign: 'center' },
  buttons: { gap: 10, padding: 20, paddingTop: 24 },
  row: { flexDirection: 'row' },
  button: {
    minHeight: 48,
    paddingHorizontal: 14,
    paddingVertical: 10,
    borderRadius: 3,
    alignItems: 'center',
    justifyContent: 'center',
  },
  half: { flex: 1 },
  main: { backgroundColor: palette.deepRed },
  cancel: { backgroundColor: palette.beige },
  // Red also while the campaign's palette is green.
  destructive: { backgroundColor: colors.deepRed },
  pressed: { opacity: 0.75 },
  buttonText: { ...text.name, textAlign: 'center', color: palette.white },
  cancelText: { color: palette.cedar },
}))
