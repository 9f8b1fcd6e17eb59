import { useContext, useState } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useJoinCartMutation } from '../../api/joinCart'
import { InternetContext } from '../../contexts/internet'
import { useTranslateText } from '../../contexts/locale'
import { getKnownName } from '../../selectors/session'
import { BottomButton } from '../BottomButton'
import { NameField } from '../NameField'
import { OrderOptionTitle } from '../OrderOptionTitle'
import { OrderTypeModal } from '../OrderTypeModal'

type Props = { hostName: string; cartId: string; closeModal: () => void }

/** Asks an invited customer for the name that the others will see, and takes them into the group order. */
export function RenameGuestModal({ hostName, cartId, closeModal }: Props) {
  const { t } = useTranslateText()
  const { isConnected } = useContext(InternetContext)
  const knownName = useSelector(getKnownName)
  const [name, setName] = useState(knownName)
  const { mutate: join } = useJoinCartMutation(t)
  // Not every link says whose order it is.
  const title = hostName ? t('homeScreen.modal.renameGuestTitle', { hostName }) : t('homeScreen.groupOrder')
  // Of blanks the others would see nothing.
  const mayJoin = !!name.trim() && isConnected
  const submit = () => {
    if (!mayJoin) return
    // It forgets the invitation, which is kept once more until the server has heard of the guest.
    closeModal()
    join({ id: cartId, guestName: name })
  }
  return (
    <OrderTypeModal title={title} closeModal={closeModal}>
      <OrderOptionTitle title={title} titleStyle={titleStyle} closeModal={closeModal} />
      <View style={content}>
        <NameField
          inputLabel={t('homeScreen.modal.renameGuestLabel')}
          inputLabelSize={14}
          placeholder={knownName}
          maxLength={20}
          value={name}
          onChangeText={setName}
          replacement={knownName}
          warning={t('homeScreen.guestNameWarning')}
          note={!isConnected && t('homeScreen.joinGroupOrderError')}
          onSubmitEditing={submit}
        />
        <BottomButton
          testID="rename-guest-button"
          buttonText={t('homeScreen.modal.joinGroup')}
          disabled={!mayJoin}
          onPress={submit}
        />
      </View>
    </OrderTypeModal>
  )
}

/** A sentence, and with a name in it. */
const titleStyle = { fontSize: 18, letterSpacing: 0, textTransform: 'none' } as const

const content = { paddingHorizontal: 20, paddingTop: 8 }
