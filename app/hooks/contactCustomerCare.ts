import type { Dispatch } from '@reduxjs/toolkit'
import { openLink } from '../platform/links'
import { customerCareContact } from '../state/analytics'
import { getCountryCustomerCareNumber } from '../utils/countries'
import { getPhoneUrl } from './contactLinks'

/** For the buttons that call the chain's customer care; the call is reported once it has opened. */
export const contactCustomerCare = (countryCode: string | undefined, dispatch: Dispatch) => () =>
  void openLink(getPhoneUrl(getCountryCustomerCareNumber(countryCode))).then(
    isOpen => isOpen && dispatch(customerCareContact()),
  )
