import type { StyleProp, ViewStyle } from 'react-native'
import { useSelector } from 'react-redux'
import { Notice } from '../../components/Notice'
import { useTranslateText } from '../../contexts/locale'
import { getScheduleText } from '../../i18n/availability'
import { canBeOrdered, getProductSchedule } from '../../selectors/schedules'
import type { RootState } from '../../state/rootReducer'
import type { Product } from '../../types/catalogue'

/** Why a dish can't be ordered now. The menu opens none of these, but a combo's last minute or an old page may. */
export function AvailabilityNotice({ product: { id }, style }: { product: Product; style?: StyleProp<ViewStyle> }) {
  const { t, locale } = useTranslateText()
  const isAvailable = useSelector((state: RootState) => canBeOrdered(state, id))
  const { upcomingAvailability } = useSelector((state: RootState) => getProductSchedule(state, id, locale))
  if (isAvailable) return null
  return (
    <Notice style={style}>
      {upcomingAvailability.length > 0
        ? getScheduleText(t, upcomingAvailability)
        : t('homeScreen.menuAvailability.outOfStock.body')}
    </Notice>
  )
}
