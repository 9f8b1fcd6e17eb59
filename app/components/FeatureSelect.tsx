import type { ReactNode } from 'react'
import { useSelector } from 'react-redux'
import { getCountry } from '../selectors/countries'
import { checkIfFeatureAvailableForCountry } from '../utils/countries'

type Props = {
  /** By country. */
  features: Parameters<typeof checkIfFeatureAvailableForCountry>[0]
  enableFeature?: boolean
  children: ReactNode
}

/** Shows its content only where the chosen country offers it. */
export function FeatureSelect({ features, enableFeature = false, children }: Props) {
  const isOffered = checkIfFeatureAvailableForCountry(features, useSelector(getCountry))
  return isOffered && enableFeature ? children : null
}
