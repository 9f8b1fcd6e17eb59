import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { getNameIn } from '../../i18n/names'
import { isLineUnavailable, userLineItems } from '../../selectors/basket'
import type { RootState } from '../../state/rootReducer'
import type { CartItem } from '../../types/groupOrders'
import { getServerComboChoiceText } from '../../utils/comboSections'
import { GROUP_ORDER_COUNTRY } from '../../utils/groupOrders'
import { getProductTitle } from '../../utils/products'
import { LineItem } from '../basket/LineItem'
import { ChoiceRow } from '../orders/ChoiceRow'
import { GroupPrice } from './GroupPrice'

type Props = {
  item: CartItem
  /** Behind the dishes of a combo that cost more. */
  hasSurcharges?: boolean
  onPress?: () => void
  testID?: string
}

/** The host who can't go on to pay must see why: the copy of the dish on this phone is no longer sold. */
function isRefused(state: RootState, { id, product }: CartItem) {
  const copy = userLineItems(state).find(line => line.id === id && Number(line.productId) === product.id)
  return copy !== undefined && isLineUnavailable(copy)
}

/** A dish that a member of a group order has chosen. */
export function CartItemRow({ item, hasSurcharges = true, onPress, testID }: Props) {
  const { locale } = useTranslateText()
  const { product, quantity, total, choices, comboChoices } = item
  const isUnavailable = useSelector((state: RootState) => isRefused(state, item))
  return (
    <LineItem
      testID={testID}
      quantity={quantity}
      title={getProductTitle(product.name, product.shortName)}
      isUnavailable={isUnavailable}
      price={<GroupPrice amount={total} />}
      onPress={onPress}
    >
      {choices?.map(({ optionId, choiceId, receiptName }) => (
        <ChoiceRow key={`${optionId}-${choiceId}`} choice={getNameIn(receiptName, locale)} total={0} />
      ))}
      {comboChoices?.map((choice, index) => (
        <ChoiceRow
          key={index}
          choice={getServerComboChoiceText(
            hasSurcharges ? choice : { ...choice, total: 0 },
            locale,
            GROUP_ORDER_COUNTRY,
          )}
          total={0}
        />
      ))}
    </LineItem>
  )
}
