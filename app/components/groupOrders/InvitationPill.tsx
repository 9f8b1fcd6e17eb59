import { View } from 'react-native'
import { useFetchLatestCartBasketCount } from '../../api/activeCart'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useIsGuestOnGroUpOrder } from '../../hooks/useIsGuestOnGroUpOrder'
import { useLeadingPress } from '../../hooks/useLeadingPress'
import { getLocalisedNumber } from '../../i18n/numbers'
import { GroupOrderIcon, GroupOrderOutlineIcon } from '../../icons/groupOrders'
import { pillReach, pillStyles } from '../pillStyles'
import { Text } from '../Text'
import { Touchable } from '../Touchable'
import { useShareInvitation } from './useShareInvitation'

/** How many take part. The host invites more by it. */
export function InvitationPill() {
  const { t, locale } = useTranslateText()
  const styles = useInvitationPillStyles()
  const isGuest = useIsGuestOnGroUpOrder()
  const members = useFetchLatestCartBasketCount()
  const share = useShareInvitation()
  const press = useLeadingPress(() => void share())
  const count = members ? getLocalisedNumber(members, locale) : ''
  if (isGuest) {
    return (
      <View style={[pillStyles.pill, styles.pill, styles.guestPill]}>
        <GroupOrderIcon active />
        <Text style={[pillStyles.label, styles.guestLabel]}>{count}</Text>
      </View>
    )
  }
  return (
    <Touchable reach={pillReach} onPress={press} style={[pillStyles.pill, styles.pill]}>
      <Text style={[pillStyles.label, styles.label]}>{t('checkoutScreen.groupOrder.invite')}</Text>
      <GroupOrderOutlineIcon />
      {!!count && <Text style={[pillStyles.label, styles.label]}>{count}</Text>}
    </Touchable>
  )
}

const useInvitationPillStyles = createPaletteStyles(palette => ({
  pill: { alignSelf: 'flex-start', gap: 6, backgroundColor: palette.deepRed },
  label: { color: palette.white },
  guestPill: { borderWidth: 1, borderColor: palette.dullWhite, backgroundColor: palette.white },
  guestLabel: { color: palette.maroon },
}))
