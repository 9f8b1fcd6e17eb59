import { memo } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { FormattedMoneyText } from '../../../components/FormattedMoneyText'
import { GradientView } from '../../../components/GradientView'
import { OrderNumber } from '../../../components/orders/OrderNumber'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useCountryPrice } from '../../../hooks/useCountryPrice'
import { GroupOrderOutlineIcon } from '../../../icons/groupOrders'
import { openAbove } from '../../../platform/navigation'
import { isShownInNewDesign } from '../../../selectors/orderDesign'
import type { RootState } from '../../../state/rootReducer'
import { text } from '../../../theme/text'
import type { PlacedOrder } from '../../../types/orders'
import { formatOrderHistoryDate } from '../../../utils/dates'
import { isLowWindow, screenWidth } from '../../../utils/layoutSizes'
import { getEnding, getOrderStage, type OrderStage } from '../../../utils/orderStatuses'

/** How long ago is no comfort there. */
const datedAlone: (OrderStage | undefined)[] = ['cancelled', 'failed']

/** One order of the past; it opens in the design of its channel. */
export const OrderHistoryCard = memo(function OrderHistoryCard({ order }: { order: PlacedOrder }) {
  const { t, locale } = useTranslateText()
  const styles = useCardStyles()
  const isNewDesign = useSelector((state: RootState) => isShownInNewDesign(state, order))
  const total = useCountryPrice(order.total, locale, false, order.countryCode)
  const ending = getEnding(order)?.history
  const isVoided = !!ending
  const words = isVoided && styles.darkWords
  const content = (
    <>
      {order.cartId && order.cartGroupOrder ? (
        <View testID="groupOrderIcon" style={styles.group}>
          <GroupOrderOutlineIcon width={64} height={40} opacity={0.3} />
        </View>
      ) : null}
      <View style={styles.facts}>
        {!isVoided && !!order.tarvenIdentifier && (
          <OrderNumber pickupCode={order.tarvenIdentifier} styles={{ orderNumberText: styles.number }} />
        )}
        {!!order.createdAt && (
          <Text maxFontSizeMultiplier={GROWTH} style={[styles.date, words]}>
            {formatOrderHistoryDate(order.createdAt, !datedAlone.includes(getOrderStage(order)))}
          </Text>
        )}
        {ending && (
          <Text maxFontSizeMultiplier={GROWTH} style={[styles.date, words]}>
            {t(ending)}
          </Text>
        )}
      </View>
      <View>
        <Text numberOfLines={2} style={[styles.line, words]}>
          {order.branch?.name}
        </Text>
        <FormattedMoneyText
          formattedTotal={total}
          countryCode={order.countryCode}
          currencySymbolFontSize={13}
          style={[styles.line, words]}
        />
      </View>
    </>
  )
  return (
    <Touchable
      testID="itemCard"
      onPress={() => openAbove(isNewDesign ? 'OrderDetails' : 'Order', { id: order.id })}
      style={styles.card}
    >
      {isVoided ? (
        <View style={[styles.face, styles.voided]}>{content}</View>
      ) : (
        <GradientView styles={styles.face}>{content}</GradientView>
      )}
    </Touchable>
  )
})

const SIDE = screenWidth / 2 - 25

/** As far as the letters of a date may grow: its longest words are as wide as the card. */
const GROWTH = Math.max(1, screenWidth / 330)

const useCardStyles = createPaletteStyles(palette => ({
  // A least height: large letters need more.
  card: { width: SIDE, minHeight: SIDE, marginHorizontal: 5, marginBottom: 5 },
  face: {
    flexGrow: 1,
    justifyContent: 'space-between',
    gap: 8,
    paddingTop: 18,
    paddingBottom: 20,
    paddingHorizontal: 15,
    borderRadius: 2,
  },
  voided: { backgroundColor: palette.casablanca },
  group: { position: 'absolute', end: 0, bottom: 0 },
  facts: { gap: 4 },
  number: { textAlign: 'auto' },
  date: {
    ...text.caption,
    ...text.medium,
    fontSize: isLowWindow ? 10 : 12,
    letterSpacing: 1,
    textTransform: 'uppercase',
    color: palette.yellow,
  },
  line: { ...text.body, fontSize: isLowWindow ? 12 : 14, color: palette.white },
  darkWords: { color: palette.maroon },
}))
