import { View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { keepLeftToRight } from '../i18n/direction'
import type { Car } from '../types/cars'
import { getColorLabel } from '../utils/cars'
import { Text } from './Text'

type Props = { title: string; content?: string; carInfo?: Car }

/** How an order goes out, and where or to which car. */
export function DeliveryAddress({ title, content, carInfo }: Props) {
  const { t } = useTranslateText()
  const styles = useAddressStyles()
  const colorLabel = carInfo && getColorLabel(carInfo.color)
  return (
    <View style={styles.buttonTextContainer}>
      <Text style={styles.buttonText}>{title}</Text>
      {!!content && <Text style={styles.optionalText}>{content}</Text>}
      {carInfo && (
        <>
          <Text style={styles.optionalText}>
            {t('locationScreen.carPlate') + keepLeftToRight(carInfo.plateNumber ?? '')}
          </Text>
          <Text style={styles.optionalText}>{t('locationScreen.carColor') + (colorLabel ? t(colorLabel) : '')}</Text>
        </>
      )}
    </View>
  )
}

const useAddressStyles = createPaletteStyles(palette => ({
  buttonTextContainer: { flex: 4 },
  buttonText: { fontSize: 16, color: palette.text },
  optionalText: { fontSize: 14, lineHeight: 21, opacity: 0.8, color: palette.text },
}))
