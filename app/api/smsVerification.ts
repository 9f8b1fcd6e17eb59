import { useMutation, useQuery } from '@tanstack/react-query'
import type { SmsVerification } from '../types/session'
import { getFailureTexts, isAccountFailure } from '../utils/failures'
import { askServer, type Callbacks } from './askServer'
import { apiEndpoints } from './endpoints'
import { isRefusal } from './http'
import { QUERY_KEYS, queryClient } from './queryClient'

const verificationKey = (telephone: string) => [QUERY_KEYS.FETCH_SMS_VERIFICATION, telephone]

/** The server has said no; `message` is its own text, or empty. Any other failure says nothing about the code. */
export class Refusal extends Error {}

function failWithReason(failure: unknown): never {
  if (!isRefusal(failure)) throw failure
  const answer = failure.response.data
  throw new Refusal(isAccountFailure(answer) ? answer.message || getFailureTexts(answer)[0] : '')
}

/** How many more codes may be sent to a number. */
export const useFetchSmsVerificationsQuery = (telephone: string) =>
  useQuery({
    queryKey: verificationKey(telephone),
    queryFn: ({ signal }) => askServer(apiEndpoints.getVerifications(telephone), { signal }).catch(failWithReason),
  })

/** Stores what a new code has changed. */
export const setCachedVerification = (verification: SmsVerification) =>
  queryClient.setQueryData(verificationKey(verification.telephone), verification)

export const useResendOtpMutation = ({ onSuccess, onError }: Callbacks<SmsVerification> = {}) =>
  useMutation({
    mutationFn: ({ telephone }: { telephone: string }) =>
      askServer(apiEndpoints.resendOtp, { body: { verification: { telephone } } }).catch(failWithReason),
    onSuccess,
    onError,
  })

export const useSmsValidationMutation = ({ onSuccess, onError }: Callbacks = {}) =>
  useMutation({
    mutationFn: ({ userId, otp }: { userId: number; otp: string }) =>
      askServer(apiEndpoints.smsValidation(userId), { body: { user: { otp } } }).catch(failWithReason),
    onSuccess,
    onError,
  })
