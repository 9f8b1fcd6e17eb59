import { Children, type ReactNode } from 'react'
import { ScrollView, StyleSheet, View, type StyleProp, type TextStyle } from 'react-native'
import Animated, { ZoomIn } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { InformationIcon } from '../icons/notices'
import { CloseButton } from '../icons/signs'
import { TopLayer } from '../platform/TopLayer'
import { text } from '../theme/text'
import { screenHeight, screenWidth } from '../utils/layoutSizes'
import { Backdrop } from './Backdrop'
import { BeigeBottomButton, BottomButton } from './BottomButton'
import { glide } from './glide'
import { Text } from './Text'
import { Touchable, touchArea } from './Touchable'

type Props = {
  title: string
  buttonText: string
  onClose: () => void
  children?: ReactNode
  /** A look of its own for the title, which then stands alone in its row. */
  styles?: { title?: StyleProp<TextStyle> }
  /** Neither the information sign nor the cross. */
  withoutIcons?: boolean
  /** The cross also without icons, at the start. */
  closeIcon?: boolean
  /** Of the beige button. */
  transparentBackground?: boolean
  /** A red button that confirms, or closes where there is nothing to confirm. */
  redBottomButton?: boolean
  onConfirm?: () => void
  isVisible?: boolean
}

/** A notice over the screen with one button. Its caller hides it. */
export function PopupModal({ isVisible = true, ...popup }: Props) {
  if (!isVisible) return null
  return (
    <PopupLayer label={popup.title} onClose={popup.onClose}>
      <Popup {...popup} />
    </PopupLayer>
  )
}

type LayerProps = { label: string; onClose: () => void; children: ReactNode }

/** Holds one notice, whose button is always in sight, or several to scroll through. */
export function PopupLayer({ label, onClose, children }: LayerProps) {
  const styles = usePopupStyles()
  const { top, bottom } = useSafeAreaInsets()
  // A long one would reach below the phone's own bars.
  const edges = { paddingTop: top + MARGIN, paddingBottom: bottom + MARGIN }
  return (
    <TopLayer label={label} onBack={onClose}>
      {Children.count(children) > 1 ? (
        <ScrollView bounces={false} contentContainerStyle={[styles.pile, edges]}>
          <Backdrop onPress={onClose} />
          {children}
        </ScrollView>
      ) : (
        <>
          <Backdrop onPress={onClose} />
          <View style={[styles.place, edges]} pointerEvents="box-none">
            <View style={styles.space} pointerEvents="none" />
            {children}
          </View>
        </>
      )}
    </TopLayer>
  )
}

export function Popup({
  title,
  buttonText,
  onClose,
  children,
  styles: own,
  withoutIcons = false,
  closeIcon = false,
  transparentBackground = false,
  redBottomButton = false,
  onConfirm = onClose,
}: Omit<Props, 'isVisible'>) {
  const { t } = useTranslateText()
  const { deepRed, white } = useColors()
  const styles = usePopupStyles()
  return (
    <Animated.View entering={grow} style={styles.container}>
      <ScrollView style={styles.scroll} bounces={false} contentContainerStyle={styles.content}>
        <View style={own ? styles.ownTitle : styles.topRow}>
          {!withoutIcons && (
            <InformationIcon size="22" fillColor={deepRed} backgroundColor={deepRed} letterColor={white} />
          )}
          <Text accessibilityRole="header" maxFontSizeMultiplier={GROWTH} style={own ? own.title : styles.title}>
            {title}
          </Text>
          {(!withoutIcons || closeIcon) && (
            <Touchable
              pressedLook="faded"
              accessibilityLabel={t('labels.close')}
              onPress={onClose}
              style={[styles.cross, closeIcon && styles.startCross]}
            >
              <CloseButton fillColor={deepRed} />
            </Touchable>
          )}
        </View>
        {children}
      </ScrollView>
      {redBottomButton ? (
        <BottomButton buttonText={buttonText} onPress={onConfirm} />
      ) : (
        <BeigeBottomButton
          buttonText={buttonText}
          onPress={onClose}
          styles={transparentBackground ? { buttonContainer: styles.transparent } : undefined}
        />
      )}
    </Animated.View>
  )
}

const grow = ZoomIn.duration(glide.duration).easing(glide.easing)

/** The words of a notice. */
export function PopupText({ children }: { children: string }) {
  return <Text style={usePopupStyles().text}>{children}</Text>
}

/** How far the letters of the title may grow, which has a sign on either side. */
const GROWTH = Math.min(2, screenWidth / 200)

const MARGIN = 20
const GAP = 12

const usePopupStyles = createPaletteStyles(palette => ({
  place: { ...StyleSheet.absoluteFill, padding: MARGIN, gap: GAP },
  pile: { flexGrow: 1, justifyContent: 'center', padding: MARGIN, gap: GAP },
  // Gives way when the text needs the room.
  space: { flexBasis: (screenWidth - 20) / (screenHeight < 800 ? 2.5 : 1.5) - MARGIN - GAP, flexShrink: 1000 },
  container: { flexShrink: 1, gap: 16, padding: 16, borderRadius: 3, backgroundColor: palette.white },
  scroll: { flexGrow: 0 },
  content: { gap: 12 },
  topRow: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 44 },
  // As high as the cross, which lies beside the title.
  ownTitle: { justifyContent: 'center', minHeight: 44 },
  title: { ...text.section, flex: 1, color: palette.maroon },
  text: { ...text.body, color: palette.maroon },
  // Its sign stands at the edge of the text, the rest of it in the margin.
  cross: { ...touchArea, marginEnd: -12 },
  startCross: { position: 'absolute', top: 0, start: -12 },
  transparent: { backgroundColor: 'transparent' },
}))
