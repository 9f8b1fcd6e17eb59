import { View } from 'react-native'
import { FeatureSelect } from '../../components/FeatureSelect'
import { OptionButton } from '../../components/OptionButton'
import { SpokenTitle } from '../../components/SpokenTitle'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import type { OrderFlow } from '../../types/orders'
import { ZOLK_THRU_OPTION } from '../../utils/countries'

type Props = {
  orderingFlow: OrderFlow
  setOrderingFlow: (flow: OrderFlow) => void
  pickupEnabled: boolean
  deliveryEnabled: boolean
  zolkThruEnabled: boolean
}

/** The channels that have a map. */
export function DeliveryOptions({
  orderingFlow,
  setOrderingFlow,
  pickupEnabled,
  deliveryEnabled,
  zolkThruEnabled,
}: Props) {
  const { t } = useTranslateText()
  const styles = useDeliveryOptionsStyles()
  return (
    <View role="radiogroup" aria-label={t('homeScreen.modal.orderOptions')} style={styles.row}>
      <SpokenTitle>{t('homeScreen.modal.orderOptions')}</SpokenTitle>
      <OptionButton
        label={t('locationScreen.delivery')}
        isSelected={orderingFlow === 'delivery'}
        disabled={!deliveryEnabled}
        onPress={() => setOrderingFlow('delivery')}
      />
      <OptionButton
        label={t('locationScreen.pickup')}
        isSelected={orderingFlow === 'pickup' || orderingFlow === 'curbside'}
        disabled={!pickupEnabled}
        onPress={() => setOrderingFlow('pickup')}
      />
      <FeatureSelect features={ZOLK_THRU_OPTION} enableFeature={zolkThruEnabled}>
        <OptionButton
          label={t('locationScreen.zolkThru')}
          isSelected={orderingFlow === 'online_drive_thru'}
          onPress={() => setOrderingFlow('online_drive_thru')}
        />
      </FeatureSelect>
    </View>
  )
}

const useDeliveryOptionsStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 10,
    paddingHorizontal: 20,
    paddingTop: 4,
    paddingBottom: 12,
    backgroundColor: palette.white,
  },
}))
