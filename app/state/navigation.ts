import { createAction, createReducer } from '@reduxjs/toolkit'
import type { RootRoutes } from '../types/routes'
import type { SmsOtpFlow } from '../types/session'

type SmsOtpActions = { backAction: SmsOtpFlow; successAction: SmsOtpFlow }

export const setSmsOtpFlow = createAction<SmsOtpActions>('SET_SMS_OTP_FLOW')
export const smsOtpFlowBack = createAction('SMS_OTP_FLOW_BACK')
export const backupRouteParams = createAction<RootRoutes['Home']>('BACKUP_ROUTE_PARAMS')
/** The customer has left the sign-in that an invitation needs. It still counts, but asks no more by itself. */
export const putOffInvitation = createAction('PUT_OFF_INVITATION')

type NavigationState = {
  /** Where the one-time-code screen leads, back and after the right code. Stays until it is set again, perhaps for hours. */
  smsOtpFlow: SmsOtpActions
  /** What a link asked of the home screen, kept through a detour by the sign-in. */
  routeParams?: RootRoutes['Home']
}

const initial: NavigationState = { smsOtpFlow: { backAction: 'account', successAction: 'account' } }

export const navigationState = createReducer(initial, builder => {
  builder
    .addCase(setSmsOtpFlow, (state, { payload }) => {
      state.smsOtpFlow = payload ?? initial.smsOtpFlow
    })
    .addCase(backupRouteParams, (state, { payload }) => {
      state.routeParams = payload
    })
})
