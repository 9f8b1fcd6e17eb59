import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { pageTitle } from '../../components/pageTitle'
import { Text } from '../../components/Text'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { InfoIcon } from '../../icons/notices'
import { getOrderFlowChange, getSelectedRestaurant } from '../../selectors/orderFlow'
import { text } from '../../theme/text'
import { getBasketChangeText, getBasketHeaderText } from './changeTexts'

/** Says in one sentence what the change does to so many dishes. */
export function ChangeNote({ unavailable, repriced }: { unavailable: number; repriced: number }) {
  const { t, locale } = useTranslateText()
  const { deepRed } = useColors()
  const styles = useNoteStyles()
  const change = useSelector(getOrderFlowChange)
  const branch = useSelector(getSelectedRestaurant)?.name
  return (
    <View style={styles.note}>
      <InfoIcon size={20} fillColor={deepRed} />
      <View style={styles.words}>
        <Text {...pageTitle} style={styles.title}>
          {getBasketHeaderText(t, change)}
        </Text>
        <Text style={styles.text}>{getBasketChangeText(t, locale, branch, unavailable, repriced)}</Text>
      </View>
    </View>
  )
}

const useNoteStyles = createPaletteStyles(palette => ({
  note: {
    flexDirection: 'row',
    gap: 12,
    marginVertical: 16,
    marginHorizontal: 20,
    padding: 16,
    borderRadius: 6,
    backgroundColor: palette.yellow10,
  },
  words: { flex: 1, gap: 4 },
  title: { ...text.name, color: palette.maroon },
  text: { ...text.body, color: palette.maroon },
}))
