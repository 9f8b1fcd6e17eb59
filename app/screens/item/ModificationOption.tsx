import { memo } from 'react'
import { View } from 'react-native'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { Text } from '../../components/Text'
import { Tick } from '../../components/Tick'
import { Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { useHasLargeLetters } from '../../hooks/useHasLargeLetters'
import { VariationIcon } from '../../icons/VariationIcon'
import { text } from '../../theme/text'
import { screenWidth } from '../../utils/layoutSizes'

type Props<Id> = {
  id: Id
  title: string
  imageUrl?: string
  price?: number
  isActive: boolean
  disabled?: boolean
  /** Gets the id, so that one function serves all tiles and a tap draws only those that change. */
  onToggle: (id: Id) => void
  /** One of several, of which one is always chosen. */
  multi?: boolean
  /** The tick stands below. */
  hasManyChoices?: boolean
}

/** A change to the dish that can be chosen. */
function Tile<Id>({ id, title, imageUrl, price, isActive, disabled, onToggle, multi, hasManyChoices }: Props<Id>) {
  const { locale } = useTranslateText()
  const styles = useModificationStyles()
  const money = useCountryPrice(price, locale)
  const hasLargeLetters = useHasLargeLetters()
  return (
    <Touchable
      accessibilityRole={multi ? 'radio' : 'checkbox'}
      // The price stands first, and is the lesser news.
      accessibilityLabel={price ? `${title}, ${money.amount} ${money.currencySymbol}` : title}
      aria-checked={isActive}
      disabled={disabled}
      onPress={() => onToggle(id)}
      style={[
        styles.tile,
        multi ? styles.sharedRow : styles.halfRow,
        hasLargeLetters && styles.ownRow,
        hasManyChoices && styles.stacked,
        isActive && styles.active,
        disabled && styles.disabled,
      ]}
    >
      <Tick isOn={isActive} />
      <View style={[styles.content, !hasManyChoices && styles.beside]}>
        {!!price && <FormattedMoneyText formattedTotal={money} style={styles.price} currencySymbolFontSize={12} />}
        <VariationIcon size={70} iconImage={imageUrl} />
        <Text style={styles.title}>{title}</Text>
      </View>
    </Touchable>
  )
}

export const ModificationOption = memo(Tile) as typeof Tile

const useModificationStyles = createPaletteStyles(palette => ({
  tile: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    minHeight: screenWidth / 3,
    padding: 10,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  halfRow: { flexBasis: '47%', flexGrow: 1, maxWidth: '49%' },
  sharedRow: { flexGrow: 1, flexBasis: 0 },
  // Words in large letters would break beside another tile.
  ownRow: { flexBasis: '100%', maxWidth: '100%' },
  stacked: { flexDirection: 'column-reverse', alignItems: 'center', justifyContent: 'space-between', gap: 8 },
  active: { borderColor: palette.deepRed, backgroundColor: palette.tarvenRed03 },
  disabled: { opacity: 0.5 },
  // The price stands on top, for its neighbours may have none: their pictures and names stay in line.
  content: { flexGrow: 1, flexShrink: 1, alignItems: 'center', justifyContent: 'flex-end', gap: 6 },
  // Centred between the edges, not beside the tick.
  beside: { alignSelf: 'stretch', marginEnd: 24 },
  price: { ...text.body, color: palette.deepRed },
  title: { ...text.body, ...text.medium, textAlign: 'center', color: palette.maroon },
}))
