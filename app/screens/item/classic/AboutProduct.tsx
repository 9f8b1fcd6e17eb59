/*
 * Draws the name of the dish with its description and price in a row below, closed off by a thin
 * line. It keeps no state and takes its texts from item.variationItem, while Price gets the whole
 * item.
 */
import { View } from 'react-native'
import { pageTitle } from '../../../components/pageTitle'
import { Text } from '../../../components/Text'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'
import { Price } from '../Price'
import type { Item } from '../useItem'

export function AboutProduct({ item }: { item: Item }) {
  const styles = useAboutStyles()
  const { name, description } = item.variationItem
  return (
    <View style={styles.block}>
      <Text {...pageTitle} style={styles.title}>
        {name}
      </Text>
      <View style={styles.row}>
        <Text style={styles.description}>{description}</Text>
        <Price item={item} style={styles.price} currencySymbolFontSize={15.5} />
      </View>
    </View>
  )
}

/**
 * The description has flex 1, so it fills the row even when it is empty and keeps the price at the
 * far end. A long description breaks into lines beside the price instead of pushing it out.
 */
const useAboutStyles = createPaletteStyles(palette => ({
  block: { gap: 4, paddingBottom: 16, borderBottomWidth: 1, borderBottomColor: palette.dullWhite },
  title: { ...text.headline, fontSize: 22, color: palette.maroon },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 12 },
  description: { ...text.body, flex: 1, color: palette.secondaryText },
  price: { ...text.headline, fontSize: 17, color: palette.deepRed },
}))
