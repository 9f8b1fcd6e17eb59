import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { BodyText } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { TickIcon } from '../../../icons/signs'
import { getIsCurbsideOn } from '../../../selectors/orderFlow'
import { setIsCurbsideOn } from '../../../state/location'

/** The tick that has the order carried out to the customer's car. */
export function BringToCar({ isOnRed }: { isOnRed: boolean }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { deepRed } = useColors()
  const styles = useBringToCarStyles()
  const isOn = useSelector(getIsCurbsideOn)
  return (
    <Touchable
      testID="bringItToMyCar"
      accessibilityRole="checkbox"
      aria-checked={isOn}
      onPress={() => dispatch(setIsCurbsideOn(!isOn))}
      style={[styles.row, !isOnRed && styles.dark]}
    >
      <BodyText style={isOnRed ? styles.text : styles.darkText}>{t('locationScreen.bringItToMyCar')}</BodyText>
      <View style={[styles.box, !isOnRed && styles.dark, isOn && styles.tickedBox]}>
        {isOn && <TickIcon color={deepRed} size={20} />}
      </View>
    </Touchable>
  )
}

const useBringToCarStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    minHeight: 44,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.white,
  },
  text: { flexShrink: 1, color: palette.white },
  dark: { borderColor: palette.maroon },
  darkText: { flexShrink: 1, color: palette.maroon },
  box: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 3,
    borderWidth: 1,
    borderColor: palette.white,
    backgroundColor: palette.transparentButton,
  },
  tickedBox: { backgroundColor: palette.white },
}))
