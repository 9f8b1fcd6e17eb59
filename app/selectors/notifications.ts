import type { RootState } from '../state/rootReducer'

export const isHideNotificationBanner = (state: RootState) => state.notificationState.hideNotification
