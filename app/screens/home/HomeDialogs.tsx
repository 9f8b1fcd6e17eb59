import type { StackScreenProps } from '@react-navigation/stack'
import type { ComponentProps } from 'react'
import type { RootRoutes } from '../../types/routes'
import { EditOrderOptions } from './EditOrderOptions'
import { InStoreOrderPopups } from './InStoreOrderPopups'
import { OrderOptions } from './OrderOptions'

type Props = StackScreenProps<RootRoutes, 'Home'> & {
  /** The first question; none for who needn't be asked. */
  question?: ComponentProps<typeof OrderOptions>
  isEditing: boolean
  onEdited: () => void
}

/** What the first screen asks and tells. */
export const HomeDialogs = ({ question, isEditing, onEdited, ...screen }: Props) => (
  <>
    <InStoreOrderPopups {...screen} />
    {question && <OrderOptions {...question} />}
    {isEditing && <EditOrderOptions onClose={onEdited} />}
  </>
)
