import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { Picture } from '../../platform/Picture'
import { getPriceOfOneMore } from '../../selectors/basketTotal'
import { getBranchProductsById } from '../../selectors/catalogue'
import { isDiscountableId } from '../../selectors/discounts'
import { upsellingImageClicked } from '../../state/analytics'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import type { Product } from '../../types/catalogue'
import { screenWidth } from '../../utils/layoutSizes'
import { useCardStyles } from '../Card'
import { CircularButton } from '../CircularButton'
import { DiscountTag } from '../DiscountTag'
import { FormattedMoneyText } from '../FormattedMoneyText'
import { useLetterGrowth } from '../letterLimit'
import { Text } from '../Text'
import { Touchable } from '../Touchable'
import { useAddSuggestion } from './useAddSuggestion'

type Props = {
  productId: number
  /** Shorter than the product's own name, which stands in where it is missing. */
  title?: string | null
  onPressItem: (productId: string) => void
}

/** A suggestion beside the basket: the picture opens it, the plus takes one more. Without a price there is no card. */
export function UpSelling({ productId, title, onPressItem }: Props) {
  const product = useSelector((state: RootState) => getBranchProductsById(state)[productId])
  return product ? <Suggestion product={product} title={title || product.name} onPressItem={onPressItem} /> : null
}

type SuggestionProps = Pick<Props, 'onPressItem'> & { product: Product; title: string }

function Suggestion({ product, title, onPressItem }: SuggestionProps) {
  const { t, locale } = useTranslateText()
  const dispatch = useDispatch()
  const styles = useSuggestionStyles()
  const cardStyles = useCardStyles()
  const add = useAddSuggestion()
  const growth = useLetterGrowth()
  const isDiscounted = useSelector((state: RootState) => isDiscountableId(state, product.id))
  const price = useSelector((state: RootState) => getPriceOfOneMore(state, product))
  const open = () => {
    dispatch(upsellingImageClicked(product.id))
    onPressItem(String(product.id))
  }
  return (
    <View style={[cardStyles.card, { width: WIDTH + WORDS * (growth - 1) }]}>
      <Touchable accessibilityLabel={title} onPress={open} style={styles.picture}>
        <Picture uri={product.imageUrl} />
        {isDiscounted && <DiscountTag smallTag width={75} height={21} />}
      </Touchable>
      <View style={styles.foot}>
        <View style={styles.words}>
          <Text numberOfLines={2} style={styles.title}>
            {title}
          </Text>
          <FormattedMoneyText
            formattedTotal={useCountryPrice(price, locale)}
            currencySymbolFontSize={11.5}
            style={styles.price}
          />
        </View>
        <CircularButton
          add
          circleFill
          width={25}
          height={25}
          hitSlop={10}
          label={`${t('labels.more')}: ${title}`}
          onPress={() => add(product)}
        />
      </View>
    </View>
  )
}

/** On a narrow phone the letters would break within a word. */
const WIDTH = Math.max((screenWidth - 60) / 3, 104)
/** Of it, what grows with the letters. */
const WORDS = WIDTH - 45

const useSuggestionStyles = createPaletteStyles(palette => ({
  picture: {
    height: (screenWidth - 20) / 3.5,
    overflow: 'hidden',
    borderTopStartRadius: 6,
    borderTopEndRadius: 6,
    backgroundColor: palette.cardBackgroundWhite,
  },
  // As high as that of the longest name beside it, so that all buttons stand in one line.
  foot: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 4, padding: 8 },
  words: { flex: 1 },
  title: { ...text.caption, color: palette.maroon },
  price: { ...text.caption, color: palette.deepRed },
}))
