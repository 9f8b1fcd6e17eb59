import { useStore } from 'react-redux'
import { getCachedNonSequentialId } from '../../api/cachedCarts'
import { alertError } from '../../api/groupOrderAlerts'
import { useTranslateText } from '../../contexts/locale'
import { getKnownName } from '../../selectors/session'
import type { RootState } from '../../state/rootReducer'
import { shareGroupOrderAsync } from './invitation'

/** Invites others to the running group order. True once the share sheet has closed, false when it could not be shown. */
export function useShareInvitation() {
  const { t } = useTranslateText()
  const store = useStore<RootState>()
  return async () => {
    const code = getCachedNonSequentialId()
    if (!code) return false
    try {
      await shareGroupOrderAsync(getKnownName(store.getState()), t, code)
      return true
    } catch {
      alertError(t('generalErrors.somethingWentWrong'))
      return false
    }
  }
}
