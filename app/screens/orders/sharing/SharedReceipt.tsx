import { useEffect, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import { Logo } from '../../../components/Logo'
import { useTranslateText } from '../../../contexts/locale'
import type { Translator } from '../../../i18n/translate'
import { captureToShare } from '../../../platform/capture'
import { reportError } from '../../../platform/crash'
import { showDialog } from '../../../platform/dialogs'
import { share } from '../../../platform/share'
import { colors } from '../../../theme/colors'
import type { PlacedOrder } from '../../../types/orders'
import { screenHeight } from '../../../utils/layoutSizes'
import { getShareOrderText } from '../../../utils/shareOrder'

type Props = { order: PlacedOrder; onDone: () => void; children: ReactNode }

/** Until the code and the letters are drawn, in milliseconds. */
const DRAWING_TIME = 500

/** Draws a receipt where nobody sees it, and passes its picture on with the way to the branch. */
export function SharedReceipt({ order, onDone, children }: Props) {
  const { t, locale } = useTranslateText()
  const view = useRef<View>(null)
  // It shares once, with what it was opened with, however often the order is read again meanwhile.
  const start = useRef(async () => {
    const text = getShareOrderText(order, t, locale)
    await captureToShare(view)
      .then(picture => share({ picture, text, askForText: () => askForDirections(t) }))
      .catch(reportError)
    onDone()
  })
  useEffect(() => {
    const timer = setTimeout(() => void start.current(), DRAWING_TIME)
    return () => clearTimeout(timer)
  }, [])
  return (
    // Android takes no picture of a view that it has merged with others.
    <View ref={view} collapsable={false} aria-hidden pointerEvents="none" style={place}>
      <View style={logo}>
        <Logo />
      </View>
      {children}
    </View>
  )
}

const askForDirections = (t: Translator) =>
  showDialog({
    title: t('orderScreen.shareDirections.title'),
    message: t('orderScreen.shareDirections.message'),
    buttons: [{ text: t('orderScreen.shareDirections.yes') }, { text: t('orderScreen.shareDirections.no') }],
  }).then(answer => answer === 0)

const place = {
  position: 'absolute',
  top: screenHeight + 500,
  width: '100%',
  minHeight: screenHeight,
  padding: 10,
  backgroundColor: colors.white,
} as const
const logo = { height: 70 }
