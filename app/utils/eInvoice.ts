import { RIYADH_OFFSET } from './businessTime'
import { SECOND } from './durations'

const LONGEST_VALUE = 255

/** One byte holds the length, so a longer text is cut, though never inside a letter. */
function encode(text: string) {
  const bytes = new TextEncoder().encode(text)
  let end = Math.min(bytes.length, LONGEST_VALUE)
  while (((bytes[end] ?? 0) & 0xc0) === 0x80) end--
  return bytes.slice(0, end)
}

/** One field of the code: its tag, its length in bytes, its text. */
export function toTLV(tag: number, value: string | number) {
  const bytes = encode(String(value))
  return [tag, bytes.length, ...bytes]
}

/** 2023-11-15T01:13:20.000+03:00, whatever the phone's time zone. */
const getTimeStamp = (seconds: number) =>
  new Date(seconds * SECOND + RIYADH_OFFSET).toISOString().replace('Z', '+03:00')

/** What the QR code of a Saudi tax invoice says; nothing while a part of it is missing. `createdAt` is in unix seconds. */
export function generateZatcaQRCode(
  sellerName?: string,
  vatNumber?: string,
  vatAmount?: string | number,
  total?: string | number,
  createdAt?: number,
) {
  if (!sellerName || !vatNumber || !vatAmount || !total || !createdAt) return undefined
  const fields = [sellerName, vatNumber, getTimeStamp(createdAt), total, vatAmount]
  return btoa(String.fromCharCode(...fields.flatMap((value, index) => toTLV(index + 1, value))))
}
