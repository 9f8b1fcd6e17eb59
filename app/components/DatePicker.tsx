import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { SlideInDown } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { askForDate, DateWheel } from '../platform/DateWheel'
import { TopLayer } from '../platform/TopLayer'
import { Backdrop } from './Backdrop'
import { Text } from './Text'

type Props = {
  title: string
  /** Where the picker starts. */
  value: Date
  onPick: (date: Date) => void
  onCancel: () => void
}

/** Asks for a day, over everything, while it is mounted. */
export const DatePicker = (props: Props) =>
  askForDate ? <SystemDialog {...props} ask={askForDate} /> : <Sheet {...props} />

function SystemDialog({ ask, value, onPick, onCancel }: Props & { ask: NonNullable<typeof askForDate> }) {
  useEffect(() => {
    void ask(value).then(date => (date ? onPick(date) : onCancel()))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- the dialog opens once, when the picker is mounted
  }, [])
  return null
}

function Sheet({ title, value, onPick, onCancel }: Props) {
  const { t } = useTranslateText()
  const { bottom } = useSafeAreaInsets()
  const styles = useStyles()
  const [date, setDate] = useState(value)
  return (
    <TopLayer label={title} onBack={onCancel}>
      <Backdrop onPress={onCancel} />
      <Animated.View entering={SlideInDown.duration(240)} style={[styles.sheet, { paddingBottom: bottom + 20 }]}>
        <Text accessibilityRole="header" style={styles.title}>
          {title}
        </Text>
        <DateWheel label={title} value={date} onChange={setDate} />
        <View style={styles.buttons}>
          <Pressable accessibilityRole="button" onPress={onCancel} style={[styles.button, styles.cancel]}>
            <Text style={[styles.buttonText, styles.cancelText]}>{t('basketPreviewScreen.cancel')}</Text>
          </Pressable>
          <Pressable accessibilityRole="button" onPress={() => onPick(date)} style={styles.button}>
            <Text style={styles.buttonText}>{t('homeScreen.modal.confirm')}</Text>
          </Pressable>
        </View>
      </Animated.View>
    </TopLayer>
  )
}

const useStyles = createPaletteStyles(palette =>
  StyleSheet.create({
    sheet: {
      marginTop: 'auto',
      gap: 20,
      padding: 20,
      borderTopStartRadius: 24,
      borderTopEndRadius: 24,
      backgroundColor: palette.white,
    },
    title: { color: palette.cedar, fontFamily: 'HelveticaNeue-Medium', fontSize: 19, textAlign: 'center' },
    buttons: { flexDirection: 'row', gap: 10 },
    button: {
      flex: 1,
      minHeight: 48,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 12,
      backgroundColor: palette.deepRed,
    },
    buttonText: { color: palette.white, fontFamily: 'HelveticaNeue-Medium', fontSize: 16 },
    cancel: { backgroundColor: palette.beige },
    cancelText: { color: palette.cedar },
  }),
)
