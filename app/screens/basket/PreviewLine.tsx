import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { LineItem } from '../../components/basket/LineItem'
import { LinePrice } from '../../components/basket/LinePrice'
import { ComboChoices } from '../../components/orders/ComboChoices'
import { Options } from '../../components/orders/Options'
import { Tag } from '../../components/Tag'
import { useTranslateText } from '../../contexts/locale'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { userLineItems } from '../../selectors/basket'
import { getLineDiscount } from '../../selectors/basketTotal'
import { getSelectedComboProductsForBasketLine } from '../../selectors/comboSections'
import { getOptionPriceForBasketLine, getSelectedChoicesForBasketLine } from '../../selectors/itemOptions'
import { getMissingChoices } from '../../selectors/orderItems'
import type { RootState } from '../../state/rootReducer'
import type { BasketPreviewLine } from '../../types/basket'

type Props = {
  line: BasketPreviewLine
  /** An item of a shared cart: a line of the own basket may have the same number, but its choices aren't those of the item. */
  isShared?: boolean
}

/** The basket is priced with the new menu already. */
function getDiscount(state: RootState, lineId: number) {
  const line = userLineItems(state).find(({ id }) => id === lineId)
  return line ? getLineDiscount(state, line) : 0
}

/** A dish as the new menu has it, with its old price where that was another. */
export function PreviewLine({ line, isShared = false }: Props) {
  const { t } = useTranslateText()
  const { quantity, title, total, oldTotal, inMenu } = line
  const id = isShared ? 0 : line.id
  const options = useSelector((state: RootState) => getSelectedChoicesForBasketLine(state, id))
  const sections = useSelector((state: RootState) => getSelectedComboProductsForBasketLine(state, id))
  const surcharge = useSelector((state: RootState) => getOptionPriceForBasketLine(state, id))
  const discount = useSelector((state: RootState) => getDiscount(state, id))
  const missing = useSelector((state: RootState) => getMissingChoices(state, id))
  const isChanged = oldTotal !== 0 && oldTotal !== total
  const before = isChanged ? oldTotal : discount > 0 ? total : undefined
  const price = (
    <>
      <LinePrice amount={total + surcharge - discount} before={before && before + surcharge} />
      <View style={tags}>
        {isChanged && <PriceChangeLabel priceDifference={total - oldTotal} />}
        {discount > 0 && <Tag kind="offer">{t('discount.offer')}</Tag>}
      </View>
    </>
  )
  return (
    <LineItem
      quantity={quantity}
      title={title}
      isUnavailable={!inMenu || missing.length > 0}
      missing={missing}
      price={price}
    >
      <Options lineOptions={options} />
      <ComboChoices selectedComboSections={sections} />
    </LineItem>
  )
}

const tags = { alignItems: 'flex-end', gap: 4 } as const

function PriceChangeLabel({ priceDifference }: { priceDifference: number }) {
  const { t, locale } = useTranslateText()
  const { amount } = useCountryPrice(Math.abs(priceDifference), locale, true)
  return priceDifference > 0 ? (
    <Tag kind="dearer">{t('basketPreviewScreen.increase', { amount })}</Tag>
  ) : (
    <Tag kind="cheaper">{t('basketPreviewScreen.decrease', { amount })}</Tag>
  )
}
