import { View } from 'react-native'
import { Tag } from '../../components/Tag'
import { useTranslateText } from '../../contexts/locale'

/** The dish is cheaper for this customer. */
export function DiscountSection(_: { productId: number }) {
  const { t } = useTranslateText()
  return (
    <View style={row}>
      <Tag kind="offer">{t('discount.offer')}</Tag>
    </View>
  )
}

const row = { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 30 } as const
