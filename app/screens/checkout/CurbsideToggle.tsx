import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { Card } from '../../components/Card'
import { Text } from '../../components/Text'
import { Tick } from '../../components/Tick'
import { Touchable } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { CarIcon } from '../../icons/cars'
import { openAbove, replace } from '../../platform/navigation'
import { getSelectedCar } from '../../selectors/cars'
import { isCurbsideV2 } from '../../selectors/configuration'
import { getOrderChannel } from '../../selectors/orderFlow'
import { isBroughtToCar } from '../../selectors/orderRequests'
import { setSelectedCar } from '../../state/cars'
import { setIsCurbsideOn } from '../../state/location'
import { text } from '../../theme/text'
import { SelectCarOptions } from '../../utils/cars'
import { useOptionBoxStyles } from './optionBoxes'
import { showPlate } from './showPlate'

const carsList = { screen: SelectCarOptions.CARS_LIST }

/** Has a pickup order brought to the car. */
export function CurbsideToggle() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { tarvenRed } = useColors()
  const styles = useCurbsideToggleStyles()
  const boxes = useOptionBoxStyles()
  const isOffered = useSelector(isCurbsideV2)
  const { toCar } = useSelector(getOrderChannel)
  const isOn = useSelector(isBroughtToCar)
  const car = useSelector(getSelectedCar)
  if (!isOffered || toCar !== 'ifWished') return null

  const title = t('checkoutScreen.bringItToMyCar')
  function toggle() {
    dispatch(setIsCurbsideOn(!isOn))
    if (!car) openAbove('SavedCars', carsList)
  }
  function chooseAnotherCar() {
    dispatch(setSelectedCar(undefined))
    replace('SavedCars', carsList)
  }

  return (
    <Card style={[boxes.box, styles.halves]}>
      <Touchable onPress={chooseAnotherCar} style={[boxes.row, styles.car]}>
        <View style={boxes.sign}>
          <CarIcon color={tarvenRed} />
        </View>
        <View style={styles.words}>
          <Text style={styles.title}>{title}</Text>
          {!!car?.plateNumber && <Text style={styles.plate}>{showPlate(car.plateNumber)}</Text>}
        </View>
      </Touchable>
      <Touchable
        accessibilityRole="checkbox"
        accessibilityLabel={title}
        aria-checked={isOn}
        onPress={toggle}
        style={styles.toggle}
      >
        <Tick isOn={isOn} />
      </Touchable>
    </Card>
  )
}

const useCurbsideToggleStyles = createPaletteStyles(palette => ({
  halves: { flexDirection: 'row' },
  car: { flexShrink: 1, paddingEnd: 0 },
  words: { flexShrink: 1, gap: 2 },
  title: { ...text.row, color: palette.maroon },
  plate: { ...text.body, alignSelf: 'flex-start', writingDirection: 'ltr', color: palette.secondaryText },
  // Everything beside the car's own words switches.
  toggle: { flex: 1, minWidth: 56, alignItems: 'flex-end', justifyContent: 'center', paddingEnd: 16 },
}))
