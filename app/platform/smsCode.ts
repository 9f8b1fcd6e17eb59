import { requireOptionalNativeModule, type NativeModule } from 'expo'

declare class SmsCodeModule extends NativeModule<{ code: (event: { code: string }) => void }> {
  /** Waits for the next message that holds a code of so many digits. */
  start(digits: number): void
}

const phone = requireOptionalNativeModule<SmsCodeModule>('SmsCode')

/** Android can read a one-time code out of the message that brings it. Elsewhere nothing comes. Returns the way to stop. */
export function onSmsCode(digits: number, listener: (code: string) => void) {
  const subscription = phone?.addListener('code', ({ code }) => listener(code))
  phone?.start(digits)
  return () => subscription?.remove()
}
