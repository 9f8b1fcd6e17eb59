import { useDispatch } from 'react-redux'
import { useFetchLatestCartBasketCount, useIsGroupOrderActive } from '../../api/activeCart'
import { useIsCreatingGroupOrder, useIsJoiningCart } from '../../api/groupCartChanges'
import { useTranslateText } from '../../contexts/locale'
import { useIsGuestOnGroUpOrder } from '../../hooks/useIsGuestOnGroUpOrder'
import { useLeadingPress } from '../../hooks/useLeadingPress'
import { storage } from '../../platform/storage'
import { setGroupOrderGuideModal } from '../../state/groupOrders'
import { GroupOrderButton } from './GroupOrderButton'
import { HIDE_GO_GUIDE, YES } from './guideSteps'
import { startOnce, useCreateGroupOrder, useMayStart } from './useCreateGroupOrder'
import { useShareInvitation } from './useShareInvitation'

/** Starts a group order, and invites others once it runs. A guest sees how many take part. */
export function GroupOrderButtonLayout() {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const isActive = useIsGroupOrderActive()
  const baskets = useFetchLatestCartBasketCount()
  const isGuest = useIsGuestOnGroUpOrder()
  const isCreating = useIsCreatingGroupOrder()
  const isJoining = useIsJoiningCart()
  const mayStart = useMayStart()
  const create = useCreateGroupOrder()
  const share = useShareInvitation()

  const start = () =>
    startOnce(async () => {
      if (!(await mayStart())) return
      if ((await storage.getItem(HIDE_GO_GUIDE)) === YES) await create()
      else dispatch(setGroupOrderGuideModal(true))
    })
  const press = useLeadingPress(() => {
    if (isActive) void share()
    // A customer who has just accepted an invitation would start a group order of their own as well.
    else if (!isJoining) void start()
  })

  return (
    <GroupOrderButton
      buttonText={t('homeScreen.groupOrder')}
      active={isActive}
      baskets={baskets}
      loading={isCreating || isJoining}
      isGuest={isGuest}
      onPress={press}
    />
  )
}
