import { memo, type ReactNode } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { ComboCounter } from '../../components/ComboCounter'
import { RTLComponent } from '../../components/RTLComponent'
import { Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useComboCounter } from '../../hooks/useComboCounter'
import { BackIcon } from '../../icons/arrows'
import { CloseIcon } from '../../icons/signs'
import { Picture } from '../../platform/Picture'
import type { OneTimeWindow } from '../../types/catalogue'
import { getProductImageDimensions } from '../../utils/layoutSizes'

type Props = {
  imageUrl: string
  onCloseItem: () => void
  oneTimeSchedule: OneTimeWindow | null | undefined
  isProductCombo?: boolean
  /** The new design: as wide as the screen. */
  isImmersiveDesign?: boolean
  /** The heart. */
  children?: ReactNode
}

/** The whole picture of the dish, with the ways out of the page and into the favourites. */
export const ItemImage = memo(function ItemImage({
  imageUrl,
  onCloseItem,
  oneTimeSchedule,
  isProductCombo = false,
  isImmersiveDesign = false,
  children,
}: Props) {
  const { t } = useTranslateText()
  const { top } = useSafeAreaInsets()
  const styles = useItemImageStyles()
  const timeLeft = useComboCounter(isProductCombo ? oneTimeSchedule : undefined)
  return (
    <View style={[styles.frame, getProductImageDimensions(isImmersiveDesign)]}>
      {!!imageUrl && <Picture isUrgent uri={imageUrl} fit="contain" />}
      <View style={[styles.signs, isImmersiveDesign && { top: top + 10 }]}>
        <Touchable
          accessibilityLabel={t(isImmersiveDesign ? 'labels.back' : 'labels.close')}
          onPress={onCloseItem}
          style={styles.disc}
        >
          <RTLComponent>{isImmersiveDesign ? <BackIcon /> : <CloseIcon />}</RTLComponent>
        </Touchable>
        {children}
      </View>
      {!!timeLeft && (
        <View style={styles.badge}>
          <ComboCounter text={timeLeft} />
        </View>
      )}
    </View>
  )
})

export const useItemImageStyles = createPaletteStyles(palette => ({
  frame: { overflow: 'hidden' },
  signs: { position: 'absolute', top: 10, start: 10, end: 10, flexDirection: 'row', justifyContent: 'space-between' },
  disc: {
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 100,
    backgroundColor: palette.white,
    boxShadow: `0 2px 6px ${palette.shadowBlack}`,
  },
  badge: { position: 'absolute', bottom: 10, start: 10 },
}))
