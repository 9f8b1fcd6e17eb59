import { createContext, useContext, type ReactNode } from 'react'
import { ScrollView, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CloseButton } from '../../../components/HeaderButtons'
import { pageTitle } from '../../../components/pageTitle'
import { Text } from '../../../components/Text'
import { touchArea } from '../../../components/Touchable'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { navigate } from '../../../platform/navigation'
import { colors } from '../../../theme/colors'
import { text } from '../../../theme/text'
import { useReceiptSpace } from '../receipt/useReceiptSpace'

/** Whether a note above the ticket already keeps it below the phone's own bar. Layers above both still look to that. */
export const IsBelowNote = createContext(false)

function useTopInset() {
  const { top } = useSafeAreaInsets()
  return useContext(IsBelowNote) ? 0 : top
}

export const closeTicket = () => navigate('Home')

type Props = {
  /** Words, or a title of its own. */
  title?: ReactNode
  /** In yellow: an order that has ended badly. */
  isAlarming?: boolean
  onClose?: () => void
  /** Beside the title, at the end. */
  end?: ReactNode
  /** How many signs may stand there. */
  endSigns?: number
  ground?: ColorValue
  /** How much of it the receipt covers, as a share of the screen. */
  restShare?: number
  /** Its children take the whole page, such as a map. */
  isFilled?: boolean
  children: ReactNode
}

/** The red page of an order: a way out, what it is about, and below it whatever the order's state has to tell. */
export function TicketFrame({
  title,
  isAlarming = false,
  onClose = closeTicket,
  end,
  endSigns = 1,
  ground,
  restShare,
  isFilled = false,
  children,
}: Props) {
  const styles = useFrameStyles()
  const top = useTopInset()
  const { covered, page } = useReceiptSpace(restShare)
  const space = { paddingTop: top + 12, paddingBottom: covered + 24 }
  return (
    <ScrollView
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      style={[page, { backgroundColor: ground }]}
      scrollEnabled={!isFilled}
      contentContainerStyle={isFilled ? styles.filled : [styles.content, space]}
    >
      {!isFilled && (
        <View style={styles.header}>
          <View style={styles.side}>
            <CloseButton onPress={onClose} fillColor={colors.white} />
          </View>
          <View style={styles.middle}>
            {typeof title === 'string' ? (
              <Text {...pageTitle} style={[styles.title, isAlarming && styles.alarm]}>
                {title}
              </Text>
            ) : (
              title
            )}
          </View>
          <View style={[styles.side, styles.end, { minWidth: touchArea.width * endSigns }]}>{end}</View>
        </View>
      )}
      {children}
    </ScrollView>
  )
}

/** Keeps its children below the phone's own bar. */
export function TopInset({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) {
  return <View style={[{ paddingTop: useTopInset() }, style]}>{children}</View>
}

const useFrameStyles = createPaletteStyles(palette => ({
  content: { gap: 20 },
  filled: { flexGrow: 1 },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 44, paddingHorizontal: 8 },
  // Equal, so that the title stands in the middle of the page wherever it is short enough.
  side: { flexDirection: 'row', flexGrow: 1, flexBasis: 0, minWidth: touchArea.width },
  end: { justifyContent: 'flex-end' },
  middle: { flexShrink: 1 },
  title: { ...text.title, color: palette.white },
  alarm: { color: palette.yellow },
}))
