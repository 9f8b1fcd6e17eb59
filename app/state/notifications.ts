import { createAction, createReducer } from '@reduxjs/toolkit'
import type { PushMessage } from '../types/notifications'

export const handleNotifications = createAction<PushMessage>('HANDLE_NOTIFICATIONS')
export const hideNotificationBanner = createAction('HIDE_NOTIFICATION_BANNER')

export const notificationState = createReducer({ hideNotification: false }, builder => {
  builder.addCase(hideNotificationBanner, state => {
    state.hideNotification = true
  })
})
