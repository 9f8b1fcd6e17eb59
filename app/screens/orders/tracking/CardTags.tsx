import type { ReactNode } from 'react'
import { View } from 'react-native'
import { Card } from '../../../components/Card'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { SuperBulkIcon, TurnOnHazardIcon } from '../../../icons/trackingSteps'
import { text } from '../../../theme/text'

/** A tab on the upper edge of the order's card. */
export function PickupTag() {
  const { t } = useTranslateText()
  const styles = useTagStyles()
  return (
    <View style={styles.tab}>
      <Text style={styles.tabText}>{t('orderScreen.newPickupDesign.pickupReady')}</Text>
    </View>
  )
}

export function HazardCard() {
  const { t } = useTranslateText()
  return <Hint icon={<TurnOnHazardIcon />} hint={t('curbsideScreen.guide.helpUsFindYou')} />
}

export function SuperBulkTag() {
  const { t } = useTranslateText()
  return <Hint icon={<SuperBulkIcon />} hint={t('orderDetail.text.confirmingBulk')} />
}

function Hint({ icon, hint }: { icon: ReactNode; hint: string }) {
  const styles = useTagStyles()
  return (
    <Card style={styles.hint}>
      {icon}
      <Text style={styles.hintText}>{hint}</Text>
    </Card>
  )
}

const useTagStyles = createPaletteStyles(palette => ({
  tab: {
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingVertical: 6,
    // Rests on the card below, whatever the gap between cards.
    marginBottom: -24,
    borderTopStartRadius: 10,
    borderTopEndRadius: 10,
    backgroundColor: palette.green,
  },
  tabText: { ...text.body, ...text.bold, color: palette.white },
  hint: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    padding: 12,
    borderWidth: 1,
    borderColor: palette.deepRed,
  },
  hintText: { ...text.row, ...text.bold, flex: 1, color: palette.maroon },
}))
