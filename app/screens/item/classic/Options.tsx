/*
 * Lets the customer change the options of the dish, with one group of choices for each option. The
 * data runs in a circle: the options come from the store, a press dispatches modifyOptions, and
 * the changed options return through the selector and mark the chosen one. No component here keeps
 * a choice of its own. Everything sits in an accordion that is open at first.
 */
import { memo } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Accordion } from '../../../components/Accordion'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { isItemCustomizationsEnabled } from '../../../selectors/configuration'
import { getMoneyCountry } from '../../../selectors/countries'
import { getNonBasketLineOptions } from '../../../selectors/itemOptions'
import { modifyOptions } from '../../../state/itemOptions'
import { text } from '../../../theme/text'
import type { OptionChoice, ProductOption } from '../../../types/catalogue'
import { isChoiceChosen } from '../../../utils/itemOptions'
import { formatMoney } from '../../../utils/money'

/** All that can be changed about the dish. */
export const Options = memo(function Options() {
  const { t } = useTranslateText()
  const styles = useOptionsStyles()
  // These are the options of the line that is not in the basket yet, the same one that the presses
  // below change under line id 0. Reading one line and writing another would leave the marks
  // standing still.
  const options = useSelector(getNonBasketLineOptions)
  const isEnabled = useSelector(isItemCustomizationsEnabled)
  // The whole accordion is left out when customizing is switched off or the dish has no options,
  // so no empty heading remains.
  if (!isEnabled || options.length === 0) return null
  return (
    <Accordion isHead isOpenAtFirst title={t('itemScreen.customizations')} text={t('itemScreen.customize')}>
      <View style={styles.list}>
        {options.map(option => (
          <Option key={option.id} option={option} />
        ))}
      </View>
    </Accordion>
  )
})

/**
 * Being memoised, a group is spared a redraw by its parent as long as its option object stays the
 * same. A changed choice must therefore arrive as a new object, not as an edit of the old one.
 */
const Option = memo(function Option({ option }: { option: ProductOption }) {
  const dispatch = useDispatch()
  const styles = useOptionsStyles()
  // A press needs both ids: the option tells which group is meant and the choice which entry in
  // it. Whether a choice is marked is asked of isChoiceChosen with the whole option, not read from
  // the choice alone.
  const { id: optionId, name, choices } = option
  return (
    <View role="radiogroup" aria-label={name} style={styles.option}>
      <Text style={styles.name}>{name}</Text>
      <View style={styles.choices}>
        {choices.map(choice => (
          <Choice
            key={choice.id}
            choice={choice}
            isChosen={isChoiceChosen(option, choice)}
            onPress={() => dispatch(modifyOptions({ lineId: 0, optionId, choiceId: choice.id }))}
          />
        ))}
      </View>
    </View>
  )
})

/**
 * A choice whose price is 0 or missing shows its name alone. Any other price is shown with a plus
 * sign, as an amount on top of the dish.
 */
function Choice({ choice, isChosen, onPress }: { choice: OptionChoice; isChosen: boolean; onPress: () => void }) {
  const { locale } = useTranslateText()
  const styles = useOptionsStyles()
  const country = useSelector(getMoneyCountry)
  return (
    <Touchable
      accessibilityRole="radio"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.choice, isChosen && styles.chosen]}
    >
      <Text style={[styles.choiceText, isChosen && styles.chosenText]}>{choice.name}</Text>
      {!!choice.price && (
        <Text style={[styles.price, isChosen && styles.chosenPrice]}>
          {`+ ${formatMoney(choice.price, true, locale, country).amount}`}
        </Text>
      )}
    </Touchable>
  )
}

/**
 * A basis of 45% puts two choices in a row: in a width of 320 each claims 144, so two and the gap
 * of 8 take 296 and a third no longer fits. Through flexGrow they then fill the row, and a last
 * choice left alone stretches over its whole width.
 */
const useOptionsStyles = createPaletteStyles(palette => ({
  list: { gap: 16 },
  option: { gap: 8, paddingBottom: 16, borderBottomWidth: 1, borderBottomColor: palette.dullWhite },
  name: { ...text.name, color: palette.maroon },
  choices: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  choice: {
    flexGrow: 1,
    flexBasis: '45%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    // In large letters the price stands below.
    flexWrap: 'wrap',
    alignContent: 'center',
    columnGap: 8,
    minHeight: 44,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.beige,
    backgroundColor: palette.white,
  },
  chosen: { borderColor: palette.deepRed, backgroundColor: palette.deepRed },
  choiceText: { ...text.caption, flexShrink: 1, color: palette.maroon },
  chosenText: { ...text.bold, color: palette.white },
  price: { ...text.caption, color: palette.secondaryText },
  chosenPrice: { color: palette.yellow },
}))
