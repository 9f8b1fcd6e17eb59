import { createContext, useContext } from 'react'
import type { MobileServiceType } from '../types/mobileServices'

export const MobileServicesContext = createContext({ hasHms: false, hasGms: false })

export function useMobileServiceType(): MobileServiceType {
  const { hasGms, hasHms } = useContext(MobileServicesContext)
  if (hasGms) return 'GMS'
  return hasHms ? 'HMS' : 'NONE'
}
