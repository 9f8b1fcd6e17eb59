import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PaymentCard } from '../../../types/checkout'
import { SavedCard } from './cardTiles'

type Props = {
  cards: PaymentCard[]
  selectedCard?: PaymentCard
  onSelect: (card: PaymentCard) => void
  disabled?: boolean
  /** The tile behind the last card. */
  children?: ReactNode
}

/** Stored cards, three in a row. */
export const CardGrid = ({ cards, selectedCard, onSelect, disabled, children }: Props) => (
  <View accessibilityRole="radiogroup" style={styles.grid}>
    {cards.map((card, index) => (
      <View key={card.id} style={styles.cell}>
        <SavedCard
          cardNumber={card.cardNumber}
          position={index}
          isSelected={card.id === selectedCard?.id}
          onPress={() => onSelect(card)}
          disabled={disabled}
        />
      </View>
    ))}
    {children && <View style={styles.cell}>{children}</View>}
  </View>
)

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 16 },
  cell: { width: '33.3%' },
})
