import { useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { BottomBar } from '../../components/BottomBar'
import { BottomButton, QuietBottomButton } from '../../components/BottomButton'
import { getSelectedCarIcons } from '../../components/cars/carShapes'
import { EmptyNote } from '../../components/EmptyNote'
import { pageTitle } from '../../components/pageTitle'
import { RetryFetch } from '../../components/RetryFetch'
import { Spinner } from '../../components/Spinner'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useChoice } from '../../hooks/useChoice'
import { navigate, replace } from '../../platform/navigation'
import { getAllSavedCars, getCarsReading } from '../../selectors/cars'
import { isUserAuthenticated } from '../../selectors/session'
import { getAllCars, setSelectedCar } from '../../state/cars'
import { setIsCurbsideOn } from '../../state/location'
import { text } from '../../theme/text'
import type { Car } from '../../types/cars'
import { getColorLabel, SelectCarOptions } from '../../utils/cars'
import { screenHeight } from '../../utils/layoutSizes'
import { SavedCarCarousel } from './SavedCarCarousel'
import { useSkipCar } from './useSkipCar'

/** The saved cars, of which one is chosen for the order. */
export function CarsList() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useCarsListStyles()
  const cars = useSelector(getAllSavedCars)
  const isSignedIn = !!useSelector(isUserAuthenticated)
  const skip = useSkipCar()
  const reading = useSelector(getCarsReading)
  const [chosen, choose] = useChoice(cars)
  const read = () => void dispatch(getAllCars())
  useEffect(read, [dispatch])

  const addCar = () => replace('SavedCars', { screen: SelectCarOptions.ADD_CAR })
  function bringTo(car: Car) {
    dispatch(setSelectedCar(car))
    dispatch(setIsCurbsideOn(true))
    navigate('Payment')
  }

  return (
    <>
      <ScrollView contentContainerStyle={styles.content}>
        <Text {...pageTitle} style={styles.title}>
          {t('curbsideScreen.savedCars')}
        </Text>
        {chosen && (
          <>
            <SelectedCarInfo car={chosen} />
            <SavedCarCarousel cars={cars} chosen={chosen} onChoose={choose} onAdd={addCar} />
          </>
        )}
        {!chosen && (
          <View style={styles.empty}>
            {reading === 'failed' ? (
              <RetryFetch isInset onRetry={read} />
            ) : reading && isSignedIn ? (
              <Spinner size="large" theme="dark" />
            ) : (
              <EmptyNote text={t('curbsideScreen.addCarScreen.noCars')} />
            )}
          </View>
        )}
      </ScrollView>
      <BottomBar style={styles.bar}>
        {chosen ? (
          <BottomButton buttonText={t('curbsideScreen.addCarScreen.chooseCar')} onPress={() => bringTo(chosen)} />
        ) : (
          <BottomButton buttonText={t('curbsideScreen.addCarScreen.addCar')} onPress={addCar} />
        )}
        <QuietBottomButton buttonText={t('curbsideScreen.addCarScreen.skip')} onPress={skip} />
      </BottomBar>
    </>
  )
}

const filling = { width: '100%', height: '100%' } as const

function SelectedCarInfo({ car }: { car: Car }) {
  const { t } = useTranslateText()
  const styles = useCarsListStyles()
  const shape = getSelectedCarIcons(car.color, car.shape, filling)
  const color = getColorLabel(car.color)
  if (!shape) return <EmptyNote text={t('curbsideScreen.addCarScreen.selectCar')} />
  return (
    <View style={styles.info}>
      <View style={styles.picture}>{shape.src}</View>
      <Text style={styles.plate}>{car.plateNumber?.toUpperCase()}</Text>
      {color && <Text style={styles.color}>{(t('curbsideScreen.addCarScreen.color') + t(color)).toUpperCase()}</Text>}
    </View>
  )
}

const useCarsListStyles = createPaletteStyles(palette => ({
  content: { gap: 16, paddingHorizontal: 16, paddingBottom: 24 },
  bar: { paddingHorizontal: 16 },
  title: { ...text.title, color: palette.maroon },
  info: { alignItems: 'center', gap: 4 },
  picture: { width: '80%', height: screenHeight * 0.22 },
  plate: { ...text.headline, writingDirection: 'ltr', color: palette.maroon },
  color: { ...text.body, color: palette.secondaryText },
  empty: { minHeight: screenHeight * 0.4, justifyContent: 'center' },
}))
