import { useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { BottomBar } from '../../components/BottomBar'
import { BottomButton } from '../../components/BottomButton'
import { Checkbox } from '../../components/Checkbox'
import { Spinner } from '../../components/Spinner'
import { MidHeader, Text } from '../../components/Text'
import { TextMessageBox } from '../../components/TextMessageBox'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useBackTo } from '../../hooks/useBackTo'
import { useCheckboxState } from '../../hooks/useCheckboxState'
import { useErrorHandler } from '../../hooks/useErrorHandler'
import { navigate } from '../../platform/navigation'
import { getAccountDeleted, getDeleteAccountErrors, getIsDeleting } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import { deleteAccount, deleteAccountReset } from '../../state/session'
import { text } from '../../theme/text'

/** The tick is the only question that is asked. */
export function AccountDeletion() {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const { t } = useTranslateText()
  const styles = useDeletionStyles()
  const { checked, toggle } = useCheckboxState()
  const isDeleting = useSelector(getIsDeleting)
  const isDeleted = useSelector(getAccountDeleted)
  const errors = useSelector(getDeleteAccountErrors)

  useErrorHandler(errors, () => dispatch(deleteAccountReset()), t('accountDeletionScreen.errorTitle'))

  // The next customer begins anew.
  useEffect(
    () => () => {
      if (getAccountDeleted(store.getState())) dispatch(deleteAccountReset())
    },
    [store, dispatch],
  )

  useBackTo(() => {
    dispatch(deleteAccountReset())
    navigate('Profile')
  }, isDeleted)

  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <MidHeader>{t('accountDeletionScreen.accountDeletion')}</MidHeader>
        <TextMessageBox
          message={t(isDeleted ? 'accountDeletionScreen.success' : 'accountDeletionScreen.warning')}
          messageType={isDeleted ? 'success' : 'error'}
        />
        <View style={styles.middle}>
          {isDeleting && <Spinner size="large" theme="dark" />}
          {isDeleted && <Text style={styles.goodbye}>{t('accountDeletionScreen.goodbye')}</Text>}
          {!isDeleting && !isDeleted && (
            <Checkbox
              checked={checked}
              onToggle={toggle}
              textLeft={t('accountDeletionScreen.confirm')}
              containerStyle={styles.checkbox}
            />
          )}
        </View>
      </ScrollView>
      <BottomBar>
        <BottomButton
          buttonText={t(isDeleted ? 'accountDeletionScreen.returnHome' : 'accountDeletionScreen.permanentlyDelete')}
          disabled={isDeleting || !checked}
          onPress={() => (isDeleted ? navigate('Home') : dispatch(deleteAccount()))}
        />
      </BottomBar>
    </View>
  )
}

const useDeletionStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { flexGrow: 1, paddingHorizontal: 20, paddingBottom: 20 },
  middle: { flexGrow: 1, justifyContent: 'center' },
  checkbox: { marginTop: 40, marginBottom: 'auto' },
  goodbye: { ...text.passage, textAlign: 'center', color: palette.maroon },
}))
