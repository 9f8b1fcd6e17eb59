import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { getCountry } from '../../selectors/countries'
import type { CartItem } from '../../types/groupOrders'
import { getServerComboChoiceText } from '../../utils/comboSections'
import { getProductTitle } from '../../utils/products'
import { LineItem } from '../basket/LineItem'
import { LinePrice } from '../basket/LinePrice'
import { ChoiceRow } from '../orders/ChoiceRow'

type Props = {
  item: CartItem
  /** Behind the dishes of a combo that cost more. */
  hasSurcharges?: boolean
  onPress?: () => void
  testID?: string
}

/** A dish that a member of a group order has chosen. */
export function CartItemRow({ item, hasSurcharges = true, onPress, testID }: Props) {
  const { locale } = useTranslateText()
  const country = useSelector(getCountry)
  const { product, quantity, total, choices, comboChoices } = item
  return (
    <LineItem
      testID={testID}
      quantity={quantity}
      title={getProductTitle(product.name, product.shortName)}
      price={<LinePrice amount={total} />}
      onPress={onPress}
    >
      {choices.map(({ optionId, choiceId, receiptName }) => (
        <ChoiceRow key={`${optionId}-${choiceId}`} choice={receiptName[locale]} total={0} />
      ))}
      {comboChoices.map((choice, index) => (
        <ChoiceRow
          key={index}
          choice={getServerComboChoiceText(hasSurcharges ? choice : { ...choice, total: 0 }, locale, country)}
          total={0}
        />
      ))}
    </LineItem>
  )
}
