import { device } from '../platform/device'
import { canOpenLink, openLink } from '../platform/links'

/** Without the blanks of the shown number: older iPhones open no link that has one. */
export const getPhoneUrl = (number: string) => `tel:${number.replace(/\s/g, '')}`

/** Phones with Huawei's services deny that they can dial, and then do. */
export async function callPhoneNumber(number: string) {
  const url = getPhoneUrl(number)
  if (device.hasHms || (await canOpenLink(url))) await openLink(url)
}
