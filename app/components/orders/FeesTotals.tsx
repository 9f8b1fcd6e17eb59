import { Fragment } from 'react'
import { useTranslateText } from '../../contexts/locale'
import { getLocalisedNumber } from '../../i18n/numbers'
import type { Fee } from '../../types/orders'
import { OrderRow } from './OrderRow'

/** Each fee, and below it the VAT of it. The server names delivery in English, whatever the customer's language. */
export function FeesTotals({ fees, countryCode }: { fees?: Fee[]; countryCode?: string }) {
  const { t, locale } = useTranslateText()
  return fees?.map(({ id, name, subtotal, tax, taxPercent }) => (
    <Fragment key={id ?? name}>
      <OrderRow
        rowTitle={name === 'Delivery' ? t('locationScreen.delivery') : name}
        rowValue={subtotal}
        hideCurrency
        countryCode={countryCode}
      />
      <OrderRow
        rowTitle={t('paymentScreen.feeTax', { fee: name, tax: getLocalisedNumber(taxPercent, locale) })}
        rowValue={tax}
        hideCurrency
        countryCode={countryCode}
      />
    </Fragment>
  ))
}
