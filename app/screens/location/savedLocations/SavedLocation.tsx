import type { StackScreenProps } from '@react-navigation/stack'
import { useState } from 'react'
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import { BottomButton, WhiteBottomButton } from '../../../components/BottomButton'
import { PressableMapSnapshot } from '../../../components/location/PressableMapSnapshot'
import { pageTitle } from '../../../components/pageTitle'
import { Text } from '../../../components/Text'
import { TextMessageBox } from '../../../components/TextMessageBox'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useLeadingPress } from '../../../hooks/useLeadingPress'
import { PhotoUploadIcon } from '../../../icons/places'
import { FormScrollView } from '../../../platform/keyboard'
import { openAbove } from '../../../platform/navigation'
import { isNewSavedLocationFlowEnabled } from '../../../selectors/configuration'
import { savedLocationCreateInvalid } from '../../../state/analytics'
import { selectedLocationUri, setUserShouldEditMapSnapshot } from '../../../state/location'
import { FADE } from '../../../theme/motion'
import { text } from '../../../theme/text'
import type { RootRoutes } from '../../../types/routes'
import { LocationNameDefault, type LocationKind } from '../../../utils/savedLocations'
import { DeleteSavedLocationConfirmation } from './DeleteSavedLocationConfirmation'
import { FilteredInput, FloorNumberInput } from './FilteredInput'
import { KindPicker } from './KindPicker'
import { getChosenKind, useSavedLocationForm } from './useSavedLocationForm'
import { useSaveLocation } from './useSaveLocation'

/** Keeps a delivery point under a name, or changes one that is kept. */
export function SavedLocation({ route: { params }, navigation }: StackScreenProps<RootRoutes, 'SavedLocationForm'>) {
  const { t } = useTranslateText()
  const dispatch = useDispatch()
  const { bottom } = useSafeAreaInsets()
  const styles = useSavedLocationStyles()
  const hasFloor = useSelector(isNewSavedLocationFlowEnabled)
  const { uri, locationName, savedLocationId } = params

  const { control, handleSubmit } = useSavedLocationForm(params)
  const { save, skip, isSaving, hasFailed } = useSaveLocation(params, navigation)
  const [kind, setKind] = useState(() => getChosenKind(locationName, t))
  const [lacksName, setLacksName] = useState(false)
  const [isDeleting, setIsDeleting] = useState(false)

  const submit = handleSubmit(fields => {
    const isNameless = kind === 'Other' && !fields.name
    if (isNameless) {
      setLacksName(true)
      dispatch(savedLocationCreateInvalid())
    }
    // The picture is that of the point at the checkout, too.
    if (uri) dispatch(selectedLocationUri(uri))
    if (!isNameless)
      return save(fields, kind === 'Other' ? (fields.name ?? '') : t(`savedLocation.${LocationNameDefault[kind]}`))
  })
  // A double tap would save two places.
  const pressSave = useLeadingPress(() => void submit())

  const choose = (next: LocationKind) => {
    setKind(next)
    setLacksName(false)
  }
  /** The map comes back to this very form, with the new point. */
  const editPoint = () => {
    // The place that is on its way to the server has its point.
    if (isSaving) return
    dispatch(setUserShouldEditMapSnapshot(true))
    // A map of its own: the way back from it leads to the form as it was.
    openAbove('Location', params)
  }

  return (
    <FormScrollView style={styles.screen} contentContainerStyle={[styles.content, { paddingBottom: bottom + 20 }]}>
      <PressableMapSnapshot testID="mapSnapshot-btn" uri={uri} onPress={editPoint} shouldRenderLocationPin />
      <Text {...pageTitle} style={styles.head}>
        {t('savedLocation.saveLocationAs')}
      </Text>
      <KindPicker kind={kind} onChoose={choose} />
      {kind === 'Other' && (
        <Animated.View entering={FadeIn.duration(800)} exiting={FadeOut.duration(FADE)}>
          <FilteredInput
            control={control}
            name="name"
            label={t('savedLocation.name')}
            placeholder={t('savedLocation.namePlaceholder')}
            textContentType="name"
            replacement={t('savedLocation.nameReplacement')}
            error={lacksName ? t('savedLocation.otherSelectionError') : undefined}
            onType={() => setLacksName(false)}
          />
        </Animated.View>
      )}
      <FilteredInput
        control={control}
        name="buildingInformation"
        label={t('savedLocation.buildingInformation')}
        placeholder={t('savedLocation.buildInfoPlaceholder')}
        rightComponent={hasFloor && <PhotoUploadIcon />}
      />
      {hasFloor && (
        <>
          <FloorNumberInput control={control} />
          <FilteredInput
            control={control}
            name="apartmentNumber"
            label={t('savedLocation.apartment')}
            placeholder={t('savedLocation.apartmentPlaceholder')}
          />
        </>
      )}
      <FilteredInput
        control={control}
        name="additionalInstruction"
        label={t('savedLocation.additionalInstruction')}
        placeholder={t('savedLocation.additionalInfoPlaceholder')}
      />
      {hasFailed && <TextMessageBox messageType="error" message={t('generalErrors.somethingWentWrong')} />}
      <BottomButton
        testID="submitButton"
        buttonText={t('savedLocation.save')}
        onPress={pressSave}
        disabled={isSaving}
        isLoading={isSaving}
      />
      <WhiteBottomButton
        buttonText={t(locationName ? 'savedLocation.deleteLocation' : 'savedLocation.cancel')}
        onPress={locationName ? () => setIsDeleting(true) : skip}
      />
      {isDeleting && !!locationName && savedLocationId !== undefined && (
        <DeleteSavedLocationConfirmation
          id={savedLocationId}
          name={locationName}
          closePopup={() => setIsDeleting(false)}
        />
      )}
    </FormScrollView>
  )
}

const useSavedLocationStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { padding: 20 },
  head: { ...text.name, marginTop: 20, marginBottom: 12, color: palette.maroon },
}))
