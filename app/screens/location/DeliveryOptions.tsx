import { View } from 'react-native'
import { shallowEqual, useSelector } from 'react-redux'
import { LetterLimit } from '../../components/letterLimit'
import { OptionButton } from '../../components/OptionButton'
import { SpokenTitle } from '../../components/SpokenTitle'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getChannelOffers } from '../../selectors/channelOffers'
import type { OrderFlow } from '../../types/orders'
import { findShownFlow, isChosenByCode, ORDER_CHANNELS, orderFlows } from '../../utils/orderChannels'
import { isListed } from '../../utils/orderOptions'

type Props = { orderingFlow: OrderFlow; setOrderingFlow: (flow: OrderFlow) => void }

/** The channels that have a map. */
export function DeliveryOptions({ orderingFlow, setOrderingFlow }: Props) {
  const { t } = useTranslateText()
  const styles = useDeliveryOptionsStyles()
  const offers = useSelector(getChannelOffers, shallowEqual)
  const shown = findShownFlow(orderingFlow)
  return (
    <View role="radiogroup" aria-label={t('homeScreen.modal.orderOptions')} style={styles.row}>
      <SpokenTitle>{t('homeScreen.modal.orderOptions')}</SpokenTitle>
      <LetterLimit value={1.4}>
        {orderFlows
          .filter(flow => !isChosenByCode(flow) && isListed(flow, offers))
          .map(flow => (
            <OptionButton
              key={flow}
              label={t(ORDER_CHANNELS[flow].name)}
              isSelected={flow === shown}
              disabled={!offers[flow]}
              onPress={() => setOrderingFlow(flow)}
            />
          ))}
      </LetterLimit>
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
