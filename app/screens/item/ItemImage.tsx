import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useSelector } from 'react-redux'
import { useIsGroupOrderActive } from '../../api/activeCart'
import { FavoriteProduct } from '../../components/favorites/FavoriteProduct'
import { RTLComponent } from '../../components/RTLComponent'
import { Text } from '../../components/Text'
import { Touchable, touchArea } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useComboCounter } from '../../hooks/useComboCounter'
import { BackIcon } from '../../icons/arrows'
import { ComboIcon } from '../../icons/menu'
import { CloseIcon } from '../../icons/signs'
import { Picture } from '../../platform/Picture'
import { getUserCanUseDynamicFavoriteList } from '../../selectors/favorites'
import { text } from '../../theme/text'
import type { OneTimeWindow } from '../../types/catalogue'
import { getProductImageDimensions } from '../../utils/layoutSizes'

type Props = {
  imageUrl: string
  onCloseItem: () => void
  oneTimeSchedule: OneTimeWindow | null | undefined
  isProductCombo?: boolean
  /** The new design: as wide as the screen. */
  isImmersiveDesign?: boolean
  productId: number
  productQuantity: number
}

/** The whole picture of the dish, with the ways out of the page and into the favourites. */
export function ItemImage({
  imageUrl,
  onCloseItem,
  oneTimeSchedule,
  isProductCombo = false,
  isImmersiveDesign = false,
  productId,
  productQuantity,
}: Props) {
  const { t } = useTranslateText()
  const { maroon, deepRed } = useColors()
  const { top } = useSafeAreaInsets()
  const styles = useItemImageStyles()
  const timeLeft = useComboCounter(isProductCombo ? oneTimeSchedule : undefined)
  const hasLists = useSelector(getUserCanUseDynamicFavoriteList)
  const isGroupOrderActive = useIsGroupOrderActive()
  const hasHeart = hasLists && !isGroupOrderActive && !isProductCombo
  return (
    <View style={[styles.frame, getProductImageDimensions(isImmersiveDesign)]}>
      {!!imageUrl && <Picture isUrgent uri={imageUrl} fit="contain" />}
      <View style={[styles.signs, isImmersiveDesign && { top: top + 10 }]}>
        <Touchable
          accessibilityLabel={t(isImmersiveDesign ? 'labels.back' : 'labels.close')}
          onPress={onCloseItem}
          style={styles.disc}
        >
          <RTLComponent>{isImmersiveDesign ? <BackIcon fillColor={deepRed} /> : <CloseIcon />}</RTLComponent>
        </Touchable>
        {hasHeart && <FavoriteProduct productId={productId} quantity={productQuantity} size={30} style={styles.disc} />}
      </View>
      {!!timeLeft && (
        <View style={styles.badge}>
          <Text style={styles.timeLeft}>{timeLeft}</Text>
          <ComboIcon color={maroon} />
        </View>
      )}
    </View>
  )
}

const useItemImageStyles = createPaletteStyles(palette => ({
  frame: { overflow: 'hidden' },
  signs: { position: 'absolute', top: 10, start: 10, end: 10, flexDirection: 'row', justifyContent: 'space-between' },
  disc: {
    ...touchArea,
    borderRadius: 100,
    backgroundColor: palette.white,
    boxShadow: `0 2px 6px ${palette.shadowBlack}`,
  },
  badge: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 6,
    paddingHorizontal: 10,
    borderRadius: 3,
    backgroundColor: palette.whiteAlpha(0.8),
    // A narrow picture leaves a part of it on white.
    boxShadow: `0 2px 6px ${palette.shadowBlack}`,
  },
  timeLeft: { ...text.body, ...text.medium, color: palette.maroon },
}))
