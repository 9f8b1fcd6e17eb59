import { View, type TextProps } from 'react-native'
import { GradientView } from '../../../components/GradientView'
import { Text as PageText } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { leftToRight, leftToRightStyle } from '../../../i18n/direction'
import { text } from '../../../theme/text'
import type { NewCard } from '../../../types/checkout'
import { maskCardNumber } from '../../../utils/cardTypes'
import { screenWidth } from '../../../utils/layoutSizes'
import { CardTypeImage } from './CardTypeImage'

/** The fields below say the same in letters of any size, and need the room. */
const Text = (props: TextProps) => <PageText maxFontSizeMultiplier={1.2} {...props} />

/** The card as it grows under the customer's typing. */
export function CreditCardPreview({ cardholderName, cardNumber, expiresMonth, expiresYear }: Omit<NewCard, 'cvv'>) {
  const { t } = useTranslateText()
  const styles = usePreviewStyles()
  return (
    // Its words are those of the fields below.
    <View aria-hidden importantForAccessibility="no-hide-descendants" {...leftToRight} style={styles.place}>
      <GradientView styles={styles.card}>
        <View style={styles.row}>
          <Text numberOfLines={1} adjustsFontSizeToFit style={[styles.number, !cardNumber && styles.missing]}>
            {maskCardNumber(cardNumber) || '0000 0000 0000 0000'}
          </Text>
          <CardTypeImage cardNumber={cardNumber} imageStyle={styles.brand} />
        </View>
        <View style={styles.row}>
          <View style={[styles.words, styles.name]}>
            <Text style={styles.label}>{t('payWithCardScreen.cardPreview.cardholderName')}</Text>
            <Text numberOfLines={1} style={styles.value}>
              {cardholderName}
            </Text>
          </View>
          <View style={styles.words}>
            <Text style={styles.label}>{t('payWithCardScreen.cardPreview.expires')}</Text>
            <Text style={styles.latin}>
              <Text style={[styles.latin, !expiresMonth && styles.missing]}>{expiresMonth || '--'}</Text>
              {' / 20'}
              <Text style={[styles.latin, !expiresYear && styles.missing]}>{expiresYear || '--'}</Text>
            </Text>
          </View>
        </View>
      </GradientView>
    </View>
  )
}

const usePreviewStyles = createPaletteStyles(palette => ({
  place: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 24 },
  card: {
    // Banks print no mirrored cards.
    ...leftToRightStyle,
    minHeight: 150,
    justifyContent: 'space-between',
    gap: 24,
    padding: 20,
    borderRadius: 11,
    boxShadow: `0 3px 6px ${palette.shadowBlack}`,
  },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12 },
  number: {
    ...text.headline,
    fontSize: screenWidth < 375 ? 15 : 20,
    flexShrink: 1,
    letterSpacing: 1,
    writingDirection: 'ltr',
    color: palette.white,
  },
  brand: { width: 50, height: 30 },
  missing: { opacity: 0.7 },
  // Arabic words would stand at the other side of their place.
  words: { alignItems: 'flex-start' },
  name: { flex: 1 },
  label: { ...text.label, color: palette.white },
  value: { ...text.row, minHeight: 21, color: palette.white },
  // Also the parts: each would have Android begin the line from the right.
  latin: { ...text.row, minHeight: 21, writingDirection: 'ltr', color: palette.white },
}))
