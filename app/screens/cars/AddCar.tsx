import { useState } from 'react'
import { View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { BottomBar } from '../../components/BottomBar'
import { BottomButton, QuietBottomButton } from '../../components/BottomButton'
import { getCarIcons, type CarShape } from '../../components/cars/carShapes'
import { InputText } from '../../components/InputText'
import { pageTitle } from '../../components/pageTitle'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useForAMoment } from '../../hooks/useForAMoment'
import type { TextKey } from '../../i18n/translate'
import { FormScrollView } from '../../platform/keyboard'
import { getAddCarErrorText, getAllSavedCars, getIsSavingCar } from '../../selectors/cars'
import { handleAddNewCar, handleEditCar } from '../../state/cars'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import type { Car } from '../../types/cars'
import { MAX_SAVED_CARS } from '../../utils/cars'
import { screenHeight } from '../../utils/layoutSizes'
import { ColorCarousel } from './ColorCarousel'
import { DeleteCarButton } from './DeleteCarButton'
import { ShapeCarousel } from './ShapeCarousel'
import { useSkipCar } from './useSkipCar'

type Details = { shape: CarShape['shape']; color: string; plateNumber: string }

/** Of a shape that the app doesn't know there is none. */
function readCar({ shape: name, color = '', plateNumber = '' }: Partial<Car> = {}) {
  const shape = getCarIcons().find(({ label }) => label === name)?.shape
  return { color, plateNumber, ...(shape && { shape }) }
}

/** Enters a new car, or changes a saved one. */
export function AddCar({ car }: { car?: Car }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useAddCarStyles()
  const cars = useSelector(getAllSavedCars)
  const isFull = cars.length >= MAX_SAVED_CARS
  const isSaving = useSelector(getIsSavingCar)
  const skip = useSkipCar()
  const [changes, setChanges] = useState<Partial<Details>>({})
  const change = (more: Partial<Details>) => setChanges(last => ({ ...last, ...more }))
  // Each save sends everything. What isn't changed here stays as it is on the server, where another phone may change it.
  const getDetails = (latest?: Car) => ({ ...readCar(latest), ...changes })
  const { shape, color, plateNumber } = getDetails(cars.find(({ id }) => id === car?.id) ?? car)
  const [saved, setSaved] = useState(false)
  const warning = useWarning()

  function findMistake(): TextKey | undefined {
    if (!shape) return 'curbsideScreen.addCarScreen.warningMessages.carShape'
    if (!color) return 'curbsideScreen.addCarScreen.warningMessages.carColor'
    if (!plateNumber) return 'curbsideScreen.addCarScreen.warningMessages.carPlate'
    return isFull && saved && !car ? 'curbsideScreen.addCarScreen.warningMessages.maxCarNumber' : undefined
  }
  const mistake = findMistake()

  function submit() {
    if (mistake || !shape) {
      warning.show()
      return
    }
    const details = { plateNumber, color, shape, saved: saved || !!car }
    if (car) dispatch(handleEditCar({ car: details, id: car.id }, latest => ({ ...details, ...getDetails(latest) })))
    else dispatch(handleAddNewCar({ car: details }))
  }

  const preview = getCarIcons(color, filling).find(entry => entry.shape === shape)
  const warningText = warning.refusal ?? (warning.isShown && mistake ? t(mistake) : undefined)
  return (
    <>
      <FormScrollView contentContainerStyle={styles.content}>
        <Text {...pageTitle} style={styles.title}>
          {t('curbsideScreen.addCarScreen.saveCar')}
        </Text>
        <View style={styles.preview}>
          {preview && <View style={styles.picture}>{preview.src}</View>}
          <Text testID="carType" style={styles.words}>
            {preview?.label ?? t('curbsideScreen.addCarScreen.selectCar')}
          </Text>
        </View>
        <ShapeCarousel shape={shape} onChoose={shape => change({ shape })} />
        <InputText
          textTheme="dark"
          lastField
          inputLabel={t('curbsideScreen.addCarScreen.carPlate')}
          placeholder="1234 ABC"
          value={plateNumber}
          onChangeText={plateNumber => change({ plateNumber })}
          maxLength={15}
          selectTextOnFocus
          autoCorrect={false}
          returnKeyType="done"
        />
        <Text style={styles.words}>{t('curbsideScreen.addCarScreen.carColor')}</Text>
        <ColorCarousel selectedColor={color} setSelectedColor={color => change({ color })} />
        {car ? (
          <DeleteCarButton car={car} isDisabled={isSaving} />
        ) : (
          <SaveSwitch isOn={saved} toggle={() => setSaved(!saved)} />
        )}
      </FormScrollView>
      {/* Two buttons high, it would cover the plate on small phones if it rose with the keyboard. */}
      <BottomBar style={styles.bar}>
        {!!warningText && (
          <Text accessibilityRole="alert" style={styles.warning}>
            {warningText}
          </Text>
        )}
        <BottomButton
          buttonText={t(`curbsideScreen.addCarScreen.${car ? 'saveChanges' : 'continue'}`)}
          onPress={submit}
          disabled={isSaving}
          isLoading={isSaving}
        />
        <QuietBottomButton buttonText={t('curbsideScreen.addCarScreen.skip')} onPress={skip} />
      </BottomBar>
    </>
  )
}

function SaveSwitch({ isOn, toggle }: { isOn: boolean; toggle: () => void }) {
  const { t } = useTranslateText()
  const styles = useAddCarStyles()
  const label = t('curbsideScreen.addCarScreen.doYouWantToSave')
  return (
    <Touchable
      accessibilityRole="switch"
      accessibilityLabel={label}
      aria-checked={isOn}
      onPress={toggle}
      style={styles.save}
    >
      <Text style={styles.words}>{label}</Text>
      <View style={[styles.track, isOn && styles.trackOn]}>
        <View style={[styles.knob, isOn && styles.knobOn]} />
      </View>
    </Touchable>
  )
}

/** Says for a moment what is wrong: with the form when it is pressed, or what the server said as soon as it has. */
function useWarning() {
  const refusal = useSelector(getAddCarErrorText)
  const [shown, setShown] = useForAMoment<{ refusal?: string } | undefined>(undefined)
  const [told, setTold] = useState(refusal)
  if (told !== refusal) {
    setTold(refusal)
    setShown(refusal ? { refusal } : undefined)
  }
  return { isShown: shown !== undefined, refusal: shown?.refusal, show: () => setShown({}) }
}

const filling = { width: '100%', height: '100%' } as const

const useAddCarStyles = createPaletteStyles(palette => ({
  content: { gap: 12, paddingHorizontal: 16, paddingBottom: 24 },
  bar: { paddingHorizontal: 16 },
  title: { ...text.title, color: palette.maroon },
  preview: { minHeight: screenHeight * 0.2, alignItems: 'center', justifyContent: 'center', gap: 8 },
  picture: { width: '60%', height: screenHeight * 0.15 },
  words: { ...text.body, color: palette.maroon },
  save: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 12, minHeight: 44 },
  track: {
    alignItems: 'flex-start',
    width: 48,
    padding: 3,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: palette.secondaryText,
  },
  trackOn: { alignItems: 'flex-end', borderColor: palette.deepRed, backgroundColor: palette.deepRed },
  knob: { width: 20, height: 20, borderRadius: 10, backgroundColor: palette.secondaryText },
  knobOn: { backgroundColor: palette.white },
  // Red also on the day when the palette is green.
  warning: { ...text.body, marginBottom: 8, textAlign: 'center', color: colors.deepRed },
}))
