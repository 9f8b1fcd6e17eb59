import { useState } from 'react'
import { View } from 'react-native'
import { DiscountConditionsModal } from '../../components/basket/DiscountConditionsModal'
import { Tag } from '../../components/Tag'
import { Text } from '../../components/Text'
import { getReach, Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'

/** The dish is cheaper for this customer, on terms that can be read. */
export function DiscountSection({ productId }: { productId: number }) {
  const { t } = useTranslateText()
  const styles = useDiscountSectionStyles()
  const [isOpen, setIsOpen] = useState(false)
  return (
    <View style={styles.row}>
      <Tag kind="offer">{t('discount.offer')}</Tag>
      <Touchable pressedLook="faded" reach={getReach(14)} onPress={() => setIsOpen(true)}>
        <Text style={styles.link}>{t('discount.learnMore')}</Text>
      </Touchable>
      {isOpen && <DiscountConditionsModal productId={productId} closeModal={() => setIsOpen(false)} />}
    </View>
  )
}

const useDiscountSectionStyles = createPaletteStyles(palette => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 30 },
  link: { ...text.caption, textDecorationLine: 'underline', color: palette.deepRed },
}))
