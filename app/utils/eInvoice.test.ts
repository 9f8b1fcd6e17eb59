import { generateZatcaQRCode, toTLV } from './eInvoice'

/** Reads a code as any scanner of the standard does. */
function scan(code = '') {
  const bytes = Buffer.from(code, 'base64')
  const fields: [number, string][] = []
  for (let at = 0; at < bytes.length; at += 2 + bytes.readUInt8(at + 1)) {
    fields.push([bytes.readUInt8(at), bytes.toString('utf8', at + 2, at + 2 + bytes.readUInt8(at + 1))])
  }
  return fields
}

it('writes the five fields in the order of their tags', () => {
  const seller = 'م'.repeat(70)
  expect(scan(generateZatcaQRCode(seller, '300000000000003', '0.00', '23.00', 1_700_000_000))).toEqual([
    [1, seller],
    [2, '300000000000003'],
    [3, '2023-11-15T01:13:20.000+03:00'],
    [4, '23.00'],
    [5, '0.00'],
  ])
})

it('counts bytes, not letters, and cuts a long text between letters', () => {
  expect(toTLV(1, 'abc')).toEqual([0x01, 0x03, 0x61, 0x62, 0x63])
  expect(toTLV(1, 'م'.repeat(70)).slice(0, 2)).toEqual([1, 0x8c])
  expect(toTLV(1, 'x'.repeat(300))).toHaveLength(2 + 255)
  expect(toTLV(1, 'م'.repeat(128))).toHaveLength(2 + 254)
  expect(toTLV(1, '😀'.repeat(64))).toHaveLength(2 + 252)
})

it.each<Parameters<typeof generateZatcaQRCode>>([
  [undefined, '3', '1.00', '2.00', 1],
  ['A', '', '1.00', '2.00', 1],
  ['A', '3', 0, '2.00', 1],
  ['A', '3', '1.00', undefined, 1],
  ['A', '3', '1.00', '2.00', 0],
])('gives no code for %j, %j, %j, %j, %j', (...parts) => {
  expect(generateZatcaQRCode(...parts)).toBeUndefined()
})
