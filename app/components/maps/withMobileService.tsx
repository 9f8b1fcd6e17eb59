import type { ComponentType } from 'react'
import { useMobileServiceType } from '../../contexts/mobileServices'

/** One map for all phones: Huawei's where there are only Huawei's services, else Google's. */
export function withMobileService<Props extends object>(Google: ComponentType<Props>, Huawei: ComponentType<Props>) {
  function MobileServiceMap(props: Props) {
    const Map = useMobileServiceType() === 'HMS' ? Huawei : Google
    return <Map {...props} />
  }
  MobileServiceMap.displayName = `withMobileService(${Google.displayName ?? (Google.name || 'Component')})`
  return MobileServiceMap
}
