import { ScrollView } from 'react-native'
import { getCarIcons, type CarShape } from '../../components/cars/carShapes'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { text } from '../../theme/text'
import { screenHeight, screenWidth } from '../../utils/layoutSizes'

/** All body shapes, of which one is the customer's. */
export function ShapeCarousel({ shape, onChoose }: { shape?: number; onChoose: (shape: CarShape['shape']) => void }) {
  const styles = useShapeStyles()
  return (
    <ScrollView
      horizontal
      testID="car-carousel"
      showsHorizontalScrollIndicator={false}
      style={styles.scroll}
      contentContainerStyle={styles.row}
    >
      {getCarIcons().map(entry => (
        <Touchable
          key={entry.label}
          accessibilityRole="radio"
          aria-checked={entry.shape === shape}
          onPress={() => onChoose(entry.shape)}
          style={[styles.tile, entry.shape === shape && styles.chosenTile]}
        >
          {entry.src}
          <Text style={styles.words}>{entry.label}</Text>
        </Touchable>
      ))}
    </ScrollView>
  )
}

const useShapeStyles = createPaletteStyles(palette => ({
  scroll: { flexGrow: 0, marginHorizontal: -16 },
  row: { gap: 8, paddingHorizontal: 16 },
  tile: {
    width: screenWidth / 3.8,
    minHeight: screenHeight / 9,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 8,
    borderWidth: 1,
    borderRadius: 6,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  chosenTile: { borderColor: palette.deepRed, backgroundColor: palette.tarvenRed03 },
  words: { ...text.caption, color: palette.maroon },
}))
