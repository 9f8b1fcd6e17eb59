import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { Card } from '../../components/Card'
import { DeliveryAddress } from '../../components/DeliveryAddress'
import { PressableMapSnapshot } from '../../components/location/PressableMapSnapshot'
import { Notice } from '../../components/Notice'
import { RTLComponent } from '../../components/RTLComponent'
import { SectionHead } from '../../components/SectionHead'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { CaretIcon } from '../../icons/arrows'
import { ZolkThruPickupIcon } from '../../icons/driveThrough'
import { WarningIcon } from '../../icons/notices'
import { DeliverToIconLight } from '../../icons/places'
import { getSelectedLocationUri, isSelectedDeliveryLocationAway } from '../../selectors/location'
import { getIfDeliveryFlow, getIfPickupFlow, getIfZolkThruFlow, getOrderOptions } from '../../selectors/orderFlow'
import { text } from '../../theme/text'
import { getShownLocationName } from '../../utils/savedLocations'
import { CurbsideToggle } from './CurbsideToggle'
import { useOptionBoxStyles } from './optionBoxes'
import { SavedLocationReminder, usePlaceOfOrder } from './SavedLocationReminder'

type Props = {
  /** Leads back to the choice of the place. */
  editOnPress: () => void
  acceptingCurbsideOrders?: boolean
}

/** How and where the order is handed over. */
export function OrderOptions({ editOnPress, acceptingCurbsideOrders = false }: Props) {
  const { t } = useTranslateText()
  const { deepRed } = useColors()
  const styles = useOrderOptionsStyles()
  const boxes = useOptionBoxStyles()
  const { title, content, carInfo } = useSelector(getOrderOptions)
  const isDelivery = useSelector(getIfDeliveryFlow)
  const isZolkThru = useSelector(getIfZolkThruFlow)
  const pin = useSelector(getIfPickupFlow) ? { width: 28, height: 46 } : { width: 20, height: 25 }
  const isAway = useSelector(isSelectedDeliveryLocationAway)
  const uri = useSelector(getSelectedLocationUri)
  const place = usePlaceOfOrder()
  return (
    <View style={styles.block}>
      <SectionHead
        title={t('checkoutScreen.orderOptions')}
        end={
          <Touchable pressedLook="faded" onPress={editOnPress} style={styles.edit}>
            <Text style={styles.editText}>{t('checkoutScreen.edit')}</Text>
          </Touchable>
        }
      />
      <Card style={boxes.box}>
        <Touchable onPress={editOnPress} style={boxes.row}>
          <View style={boxes.sign}>
            {isZolkThru ? <ZolkThruPickupIcon size={30} /> : <DeliverToIconLight {...pin} />}
          </View>
          <DeliveryAddress
            title={t(title)}
            content={place ? getShownLocationName(place.name) : content}
            carInfo={carInfo}
          />
          <RTLComponent>
            <CaretIcon bgColor={deepRed} />
          </RTLComponent>
        </Touchable>
        {isDelivery && (
          <View style={boxes.lowerEdge}>
            <Touchable aria-hidden tabIndex={-1} onPress={editOnPress}>
              <PressableMapSnapshot uri={uri} height={0.3} radius={0} shouldRenderLocationPin />
            </Touchable>
            {isAway && (
              <Notice icon={<WarningIcon />}>
                <Text style={styles.warning}>
                  {t('checkoutScreen.youAreFar')}
                  <Text style={[styles.warning, styles.bold]}>{t('checkoutScreen.youCanNotChangeLocation')}</Text>
                </Text>
              </Notice>
            )}
          </View>
        )}
      </Card>
      {place && <SavedLocationReminder place={place} />}
      {acceptingCurbsideOrders && <CurbsideToggle />}
    </View>
  )
}

const useOrderOptionsStyles = createPaletteStyles(palette => ({
  block: { gap: 8 },
  edit: { minWidth: 44, minHeight: 44, marginVertical: -6, alignItems: 'flex-end', justifyContent: 'center' },
  editText: { ...text.row, color: palette.deepRed },
  warning: { ...text.body, color: palette.maroon },
  bold: text.bold,
}))
