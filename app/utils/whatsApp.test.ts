/*
 * Checks that a number of at least 11 characters goes into the chat link in its international
 * form, and that a shorter or unparseable one goes in unchanged.
 */
import { getWhatsAppUrl } from './whatsApp'

jest.mock('../platform/settings', () => ({ settings: { WHATSAPP_CHAT_ADDRESS: 'https://chat.example/' } }))

it.each([
  ['966512345678', '+966512345678'],
  ['+966 51 234 5678', '+966512345678'],
  ['00966512345678', '+966512345678'],
  ['97336001234', '+97336001234'],
  ['0097336001234', '+97336001234'],
  ['971501234567', '+971501234567'],
  ['512345678901', '+966512345678901'],
  ['0512345678', '0512345678'],
  ['not a number', 'not a number'],
])('opens a chat with %s', (number, path) => {
  expect(getWhatsAppUrl(number)).toBe(`https://chat.example/${path}`)
})
