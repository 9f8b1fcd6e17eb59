import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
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
import { showPlate } from './showPlate'

const carsList = { screen: SelectCarOptions.CARS_LIST }

/** Has a pickup order brought to the car. */
export function CurbsideToggle() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { tarvenRed } = useColors()
  const styles = useCurbsideToggleStyles()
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
    <View style={styles.row}>
      <Touchable onPress={chooseAnotherCar} style={styles.car}>
        <CarIcon color={tarvenRed} />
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
    </View>
  )
}

const useCurbsideToggleStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    minHeight: 60,
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  car: { flexDirection: 'row', alignItems: 'center', gap: 12, flexShrink: 1, paddingStart: 16, paddingVertical: 10 },
  words: { flexShrink: 1, gap: 2 },
  title: { ...text.row, color: palette.maroon },
  plate: { ...text.body, alignSelf: 'flex-start', writingDirection: 'ltr', color: palette.secondaryText },
  // Everything beside the car's own words switches.
  toggle: { flex: 1, minWidth: 56, alignItems: 'flex-end', justifyContent: 'center', paddingEnd: 16 },
}))
