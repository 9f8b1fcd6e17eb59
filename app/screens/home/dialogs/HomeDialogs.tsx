import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import type { ComponentProps } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { useIsJoiningCart } from '../../../api/groupCartChanges'
import { GroupOrderGuideModal } from '../../../components/groupOrders/GroupOrderGuideModal'
import { RenameGuestModal } from '../../../components/groupOrders/RenameGuestModal'
import { getShowGroupOrderGuide } from '../../../selectors/orders'
import { setGroupOrderGuideModal } from '../../../state/groupOrders'
import type { RootRoutes } from '../../../types/routes'
import { EditOrderOptions } from './EditOrderOptions'
import { InStoreOrderPopups } from './InStoreOrderPopups'
import { OrderOptions } from './OrderOptions'
import { useInvitation } from './useInvitation'

type Props = StackScreenProps<RootRoutes, 'Home'> & {
  /** The first question; none where the answer is known. */
  question?: ComponentProps<typeof OrderOptions>
  isEditing: boolean
  onEdited: () => void
}

/** What the first screen asks and tells. */
export function HomeDialogs({ question, isEditing, onEdited, ...screen }: Props) {
  const dispatch = useDispatch()
  const isFocused = useIsFocused()
  const isGuideShown = useSelector(getShowGroupOrderGuide)
  const { invitation, forget } = useInvitation(screen)
  // The host has chosen how a guest orders.
  const isJoining = useIsJoiningCart()
  return (
    <>
      <InStoreOrderPopups {...screen} />
      {question && <OrderOptions {...question} hideModal={question.hideModal || !!invitation || isJoining} />}
      {isEditing && <EditOrderOptions onClose={onEdited} />}
      {isFocused && invitation && <RenameGuestModal {...invitation} closeModal={forget} />}
      {isFocused && isGuideShown && (
        <GroupOrderGuideModal closeModal={() => void dispatch(setGroupOrderGuideModal(false))} />
      )}
    </>
  )
}
