import { View } from 'react-native'
import { getSelectedCarIcons } from '../../components/cars/carShapes'
import { Text } from '../../components/Text'
import { Touchable, touchArea } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { EditPenIcon } from '../../icons/pens'
import { PlusIcon } from '../../icons/signs'
import { replace } from '../../platform/navigation'
import { text } from '../../theme/text'
import type { Car } from '../../types/cars'
import { MAX_SAVED_CARS, SelectCarOptions } from '../../utils/cars'
import { screenHeight, screenWidth } from '../../utils/layoutSizes'
import { CarTiles, useCarTileStyles } from './carTiles'

type Props = { cars: Car[]; chosen: Car; onChoose: (car: Car) => void; onAdd: () => void }

/** The customer's cars side by side; a pen on each leads to its form. */
export function SavedCarCarousel({ cars, chosen, onChoose, onAdd }: Props) {
  const { t } = useTranslateText()
  const { deepRed } = useColors()
  const styles = useSavedCarStyles()
  const tile = useCarTileStyles()
  const isSame = (car: Car) =>
    car.shape === chosen.shape && car.color === chosen.color && car.plateNumber === chosen.plateNumber
  return (
    <CarTiles label={t('curbsideScreen.savedCars')}>
      {cars.length < MAX_SAVED_CARS && (
        <Touchable onPress={onAdd} style={[tile.tile, styles.tile, styles.addTile]}>
          <PlusIcon size="20" fillColor={deepRed} />
          <Text style={[text.body, tile.words]}>{t('curbsideScreen.addCarScreen.addCar')}</Text>
        </Touchable>
      )}
      {cars.map(car => (
        <View key={car.id}>
          <Touchable
            accessibilityRole="radio"
            aria-checked={isSame(car)}
            onPress={() => onChoose(car)}
            style={[tile.tile, styles.tile, isSame(car) && tile.chosen]}
          >
            {getSelectedCarIcons(car.color, car.shape)?.src}
            <Text numberOfLines={2} style={[text.body, tile.words, styles.plate]}>
              {car.plateNumber}
            </Text>
          </Touchable>
          <Touchable
            pressedLook="faded"
            accessibilityLabel={`${t('checkoutScreen.edit')} ${car.plateNumber ?? ''}`}
            onPress={() => replace('SavedCars', { screen: SelectCarOptions.ADD_CAR, car })}
            style={styles.pen}
          >
            <EditPenIcon color={deepRed} />
          </Touchable>
        </View>
      ))}
    </CarTiles>
  )
}

const useSavedCarStyles = createPaletteStyles(palette => ({
  tile: { width: screenWidth / 3.2, minHeight: screenHeight / 6, justifyContent: 'flex-end', paddingTop: 44 },
  addTile: { justifyContent: 'center', paddingTop: 8, backgroundColor: palette.cardBackgroundWhite },
  plate: { writingDirection: 'ltr' },
  pen: { ...touchArea, position: 'absolute', top: 0, end: 0 },
}))
