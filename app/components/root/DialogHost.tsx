import { useSyncExternalStore } from 'react'
import { ScrollView, View } from 'react-native'
import Animated, { Keyframe } from 'react-native-reanimated'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useHasLargeLetters } from '../../hooks/useHasLargeLetters'
import { dialogs, DISMISSED, type Dialog, type DialogButton } from '../../platform/dialogs'
import { TopLayer } from '../../platform/TopLayer'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import { Backdrop } from '../Backdrop'
import { BeigeBottomButton, BottomButton } from '../BottomButton'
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
  // Half of a card breaks a large word.
  const fitsOneRow = !useHasLargeLetters() && buttons.length === 2 && buttons.every(({ text }) => text.length < 15)
  const dismiss = () => {
    if (cancelable) answer(DISMISSED)
  }
  const stepBack = () => {
    // Where "OK" is all that can be said, nobody needs to look for the button.
    const back = buttons.length === 1 ? 0 : buttons.findIndex(({ style }) => style === 'cancel')
    if (cancelable || back < 0) dismiss()
    else answer(back)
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
              <Answer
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

function Answer({ text, style, isOnly, isHalf, onPress }: DialogButton & { isOnly: boolean; isHalf: boolean }) {
  const styles = useStyles()
  const Button = style === 'cancel' && !isOnly ? BeigeBottomButton : BottomButton
  return (
    <View style={isHalf && styles.half}>
      <Button
        buttonText={text}
        onPress={onPress}
        styles={style === 'destructive' ? { buttonContainer: styles.destructive } : undefined}
      />
    </View>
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
  title: { ...text.headline, lineHeight: 26, textAlign: 'center', color: palette.maroon },
  message: { ...text.body, textAlign: 'center', color: palette.secondaryText },
  loneMessage: { ...text.passage, textAlign: 'center', color: palette.maroon },
  buttons: { gap: 10, padding: 20, paddingTop: 24 },
  row: { flexDirection: 'row', alignItems: 'center' },
  half: { flex: 1 },
  // Red also while the campaign's palette is green.
  destructive: { backgroundColor: colors.deepRed },
}))
