import { useState } from 'react'
import { View } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { BottomButton } from '../BottomButton'
import { NameField } from '../NameField'
import { OrderOptionTitle } from '../OrderOptionTitle'
import { OrderTypeModal } from '../OrderTypeModal'

type Props = {
  title: string
  label: string
  buttonText: string
  name?: string
  maxLength?: number
  closeModal: () => void
  /** The sheet closes first. */
  onSubmit: (name: string) => void
  /** To the sheet before. */
  onBackPress?: () => void
}

/** Asks for the name of a favourite. It begins anew each time it is opened. */
export function ListNameSheet({
  title,
  label,
  buttonText,
  name: given = '',
  maxLength,
  closeModal,
  onBackPress,
  onSubmit,
}: Props) {
  const { t } = useTranslateText()
  const [name, setName] = useState(given)
  const submit = () => {
    if (!name) return
    closeModal()
    onSubmit(name)
  }
  return (
    <OrderTypeModal title={title} closeModal={closeModal} onBack={onBackPress}>
      <OrderOptionTitle title={title} isBack={!!onBackPress} closeModal={onBackPress ?? closeModal} />
      <View style={content}>
        <NameField
          inputLabel={label}
          inputLabelSize={14}
          placeholder={t('homeScreen.renameLabel')}
          maxLength={maxLength}
          value={name}
          onChangeText={setName}
          replacement={t('homeScreen.myFavoriteOrder')}
          warning={t('homeScreen.warningMessage')}
          onSubmitEditing={submit}
        />
        <BottomButton buttonText={buttonText} disabled={!name} onPress={submit} />
      </View>
    </OrderTypeModal>
  )
}

const content = { paddingHorizontal: 20, paddingTop: 8 }
