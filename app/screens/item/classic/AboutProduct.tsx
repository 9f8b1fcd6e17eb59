import { View } from 'react-native'
import { FormattedMoneyText } from '../../../components/FormattedMoneyText'
import { pageTitle } from '../../../components/pageTitle'
import { Text } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useCountryPrice } from '../../../hooks/useCountryPrice'
import { text } from '../../../theme/text'
import type { Product } from '../../../types/catalogue'

export function AboutProduct({ item: { name, description, price } }: { item: Product }) {
  const { locale } = useTranslateText()
  const styles = useAboutStyles()
  const money = useCountryPrice(price, locale)
  return (
    <View style={styles.block}>
      <Text {...pageTitle} style={styles.title}>
        {name}
      </Text>
      <View style={styles.row}>
        <Text style={styles.description}>{description}</Text>
        <FormattedMoneyText formattedTotal={money} style={styles.price} currencySymbolFontSize={15.5} />
      </View>
    </View>
  )
}

const useAboutStyles = createPaletteStyles(palette => ({
  block: { gap: 4, paddingBottom: 16, borderBottomWidth: 1, borderBottomColor: palette.dullWhite },
  title: { ...text.headline, fontSize: 22, color: palette.maroon },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  description: { ...text.body, flex: 1, color: palette.secondaryText },
  price: { ...text.headline, fontSize: 17, color: palette.deepRed },
}))
