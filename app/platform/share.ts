import type { Shared } from './share.types'

/** Opens the share sheet. True when the customer passed it on, false when they closed the sheet. */
export async function share({ title, text, picture }: Shared) {
  const { default: Share } = await import('react-native-share')
  const { success } = await Share.open({
    title,
    message: text,
    failOnCancel: false,
    ...(picture ? { url: picture, type: 'image/png' } : {}),
  })
  return success
}
