import { useState } from 'react'
import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { refreshSavedLocations, useDeleteSavedLocationMutation } from '../../../api/savedLocations'
import { BottomButton, WhiteBottomButton } from '../../../components/BottomButton'
import { PopupLayer } from '../../../components/PopupModal'
import { Text } from '../../../components/Text'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useLeadingPress } from '../../../hooks/useLeadingPress'
import { AnimatedInfoIcon } from '../../../icons/notices'
import { showDialog } from '../../../platform/dialogs'
import { followScreen, pop } from '../../../platform/navigation'
import { deleteSavedLocatioConfirmed } from '../../../state/analytics'
import { savedLocationDeleted, setMarkerSavedLocation } from '../../../state/location'
import { text } from '../../../theme/text'

type Props = { id: number; name: string; closePopup: () => void }

/** Asks once more, and stays until the server has answered. */
export function DeleteSavedLocationConfirmation({ id, name, closePopup }: Props) {
  const { t } = useTranslateText()
  const { tarvenIconRed } = useColors()
  const dispatch = useDispatch()
  const styles = useConfirmationStyles()
  // After "Cancel" the customer may open the form of another place before the answer comes.
  const [isFormShown] = useState(followScreen)
  const question = t('savedLocation.deleteConfirmationModal.body', { name })

  const { mutate, isPending } = useDeleteSavedLocationMutation({
    onSuccess: () => {
      closePopup()
      dispatch(setMarkerSavedLocation())
      dispatch(savedLocationDeleted(id))
      if (isFormShown()) pop()
      void refreshSavedLocations()
    },
    onError: () => {
      closePopup()
      void showDialog({
        title: t('savedLocation.deleteConfirmationModal.errorTitle'),
        message: t('savedLocation.deleteConfirmationModal.error'),
      })
    },
  })
  const remove = useLeadingPress(() => {
    mutate(id)
    dispatch(deleteSavedLocatioConfirmed())
  })

  return (
    // Only its buttons close it.
    <PopupLayer label={question} onClose={ignore}>
      <View style={styles.panel}>
        <AnimatedInfoIcon fillColor={tarvenIconRed} width={16} height={16} />
        <Text style={styles.question}>{question}</Text>
        <View style={styles.buttons}>
          <BottomButton
            buttonText={t('savedLocation.deleteConfirmationModal.confirmButton')}
            onPress={remove}
            disabled={isPending}
            isLoading={isPending}
          />
          <WhiteBottomButton
            buttonText={t('savedLocation.deleteConfirmationModal.cancelButton')}
            onPress={closePopup}
          />
        </View>
      </View>
    </PopupLayer>
  )
}

const ignore = () => undefined

const useConfirmationStyles = createPaletteStyles(palette => ({
  panel: { alignItems: 'center', gap: 16, padding: 20, borderRadius: 3, backgroundColor: palette.white },
  question: { ...text.headline, fontSize: 18, textAlign: 'center', color: palette.maroon },
  buttons: { alignSelf: 'stretch', gap: 8 },
}))
