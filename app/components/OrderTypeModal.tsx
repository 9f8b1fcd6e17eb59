import type { ReactNode } from 'react'
import { ScrollView } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { KeyboardSpace } from '../platform/keyboard'
import { TopLayer } from '../platform/TopLayer'
import { Backdrop } from './Backdrop'
import { rise } from './glide'

type Props = {
  /** Read out when the sheet opens; `OrderOptionTitle` shows it. */
  title: string
  closeModal: () => void
  /** What the back button of the phone does where the sheet has an arrow back. */
  onBack?: () => void
  /** Off where the content is a list, which scrolls itself. */
  isScrolling?: boolean
  children: ReactNode
}

/** A sheet at the lower edge of the screen, open while it is mounted. */
export function OrderTypeModal({ title, closeModal, onBack = closeModal, isScrolling = true, children }: Props) {
  const { bottom } = useSafeAreaInsets()
  const styles = useSheetStyles()
  return (
    <TopLayer label={title} onBack={onBack}>
      <Backdrop onPress={closeModal} />
      <Animated.View entering={rise} style={styles.modalContainer}>
        {isScrolling ? (
          <ScrollView
            bounces={false}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={{ paddingBottom: bottom + 12 }}
          >
            {children}
          </ScrollView>
        ) : (
          children
        )}
        <KeyboardSpace />
      </Animated.View>
    </TopLayer>
  )
}

const useSheetStyles = createPaletteStyles(palette => ({
  modalContainer: {
    width: '100%',
    maxHeight: '92%',
    marginTop: 'auto',
    borderTopStartRadius: 2,
    borderTopEndRadius: 2,
    backgroundColor: palette.white,
    boxShadow: `0 -4px 24px ${palette.black25}`,
  },
}))
