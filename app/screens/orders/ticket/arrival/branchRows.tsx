import { Text } from '../../../../components/Text'
import { Touchable } from '../../../../components/Touchable'
import { useColors } from '../../../../contexts/colors'
import { useTranslateText } from '../../../../contexts/locale'
import { createPaletteStyles } from '../../../../contexts/paletteStyles'
import { QuestionMarkIcon } from '../../../../icons/notices'
import { MicroPinIcon } from '../../../../icons/places'
import { colors } from '../../../../theme/colors'
import { text } from '../../../../theme/text'

type PickupBranchProps = {
  pickupAddress: string
  onBranchPress: () => void
  /** Of the pin: the page's ground. */
  strokeColor?: string
}

/** Where the order waits, and the way there. */
export function PickupBranch({ pickupAddress, onBranchPress, strokeColor }: PickupBranchProps) {
  const { deepRed } = useColors()
  const styles = useBranchRowStyles()
  return (
    <Touchable pressedLook="faded" role="link" onPress={onBranchPress} style={styles.branch}>
      <MicroPinIcon fillColor={colors.white} strokeColor={strokeColor ?? deepRed} />
      <Text style={styles.address}>{pickupAddress}</Text>
    </Touchable>
  )
}

export function ArrivalFlowContactSupport({ onContactSupportPress }: { onContactSupportPress: () => void }) {
  const { t } = useTranslateText()
  const { deepRed } = useColors()
  const styles = useBranchRowStyles()
  return (
    <Touchable onPress={onContactSupportPress} reach={4} style={styles.support}>
      <QuestionMarkIcon size={16} fillColor={colors.white} backgroundColor={deepRed} />
      <Text style={styles.supportText}>{t('orderScreen.pickupCustomerArrivalFlow.support')}</Text>
    </Touchable>
  )
}

const useBranchRowStyles = createPaletteStyles(palette => ({
  branch: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    minHeight: 44,
    paddingHorizontal: 20,
  },
  address: { ...text.name, flexShrink: 1, textDecorationLine: 'underline', color: palette.white },
  support: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: 8,
    minHeight: 36,
    paddingStart: 8,
    paddingEnd: 16,
    borderRadius: 18,
    backgroundColor: palette.white,
  },
  supportText: { ...text.caption, ...text.bold, textDecorationLine: 'underline', color: palette.maroon },
}))
