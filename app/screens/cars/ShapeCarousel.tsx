import { getCarIcons, type CarShape } from '../../components/cars/carShapes'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { text } from '../../theme/text'
import { screenHeight, screenWidth } from '../../utils/layoutSizes'
import { CarTiles, useCarTileStyles } from './carTiles'

/** All body shapes, of which one is the customer's. */
export function ShapeCarousel({ shape, onChoose }: { shape?: number; onChoose: (shape: CarShape['shape']) => void }) {
  const { t } = useTranslateText()
  const styles = useCarTileStyles()
  return (
    <CarTiles label={t('curbsideScreen.addCarScreen.selectCar')}>
      {getCarIcons().map(entry => (
        <Touchable
          key={entry.label}
          accessibilityRole="radio"
          aria-checked={entry.shape === shape}
          onPress={() => onChoose(entry.shape)}
          style={[styles.tile, size, entry.shape === shape && styles.chosen]}
        >
          {entry.src}
          <Text style={[text.caption, styles.words]}>{entry.label}</Text>
        </Touchable>
      ))}
    </CarTiles>
  )
}

const size = { minWidth: screenWidth / 3.8, minHeight: screenHeight / 9 }
