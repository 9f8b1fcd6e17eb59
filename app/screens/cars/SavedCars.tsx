import { useFocusEffect } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useCallback, useEffect, useState } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { LetterLimit } from '../../components/letterLimit'
import { OptionButton } from '../../components/OptionButton'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getAllSavedCars, getCarsReading } from '../../selectors/cars'
import { getAllCars } from '../../state/cars'
import type { RootRoutes } from '../../types/routes'
import { SelectCarOptions } from '../../utils/cars'
import { AddCar } from './AddCar'
import { CarsList } from './CarsList'

const { ADD_CAR, CARS_LIST } = SelectCarOptions

/** Which car is the order brought to? One tab to choose it, one to enter it. */
export function SavedCars({ route }: StackScreenProps<RootRoutes, 'SavedCars'>) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useSavedCarsStyles()
  const { screen, car } = route.params ?? {}
  const hasCars = useSelector(getAllSavedCars).length > 0
  // Nobody enters a car again because the list couldn't be read.
  const hasFailed = ['failed', 'retried'].includes(useSelector(getCarsReading) ?? '')
  const wanted = screen ?? (hasCars || hasFailed ? CARS_LIST : ADD_CAR)
  const [tab, setTab] = useState<typeof wanted>(wanted)
  useFocusEffect(useCallback(() => setTab(wanted), [wanted]))
  useEffect(() => void dispatch(getAllCars()), [dispatch])

  return (
    <View style={styles.screen}>
      <View accessibilityRole="tablist" style={styles.tabs}>
        <LetterLimit value={1.4}>
          {([ADD_CAR, CARS_LIST] as const).map(option => (
            <OptionButton
              key={option}
              accessibilityRole="tab"
              label={t(`curbsideScreen.${option}`)}
              isSelected={tab === option}
              onPress={() => setTab(option)}
            />
          ))}
        </LetterLimit>
      </View>
      {tab === ADD_CAR ? <AddCar car={car} /> : <CarsList />}
    </View>
  )
}

const useSavedCarsStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  tabs: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 12, padding: 16 },
}))
