import { requireOptionalNativeModule, type NativeModule } from 'expo'

type Events = { AppLinksCheckNotVerified: () => void }

declare class AppLinksModule extends NativeModule<Events> {
  /** Answers by the event, and only when the links aren't verified. */
  checkAppLinksState(): void
  openAppLinksSettings(): void
}

const phone = requireOptionalNativeModule<AppLinksModule>('AppLinks')

/** Android opens the chain's links in the app only once they are verified. Without the module nothing happens. */
export const appLinks = {
  check: () => phone?.checkAppLinksState(),
  openSettings: () => phone?.openAppLinksSettings(),
  /** Returns the way to stop. */
  onNotVerified(listener: () => void) {
    const subscription = phone?.addListener('AppLinksCheckNotVerified', listener)
    return () => subscription?.remove()
  },
}
