import { addBridge, getSandbox, readFrameMessage } from './frame'

const bank = {} as Window
const stranger = {} as Window

test.each([
  ['the bank page', { source: bank, data: '3DS_PROCESS_SUCCESS' }, bank, '3DS_PROCESS_SUCCESS'],
  ['another page that claims success', { source: stranger, data: '3DS_PROCESS_SUCCESS' }, bank, undefined],
  ['an extension without a window, before the frame is there', { source: null, data: 'x' }, null, undefined],
  ['a record in place of a text', { source: bank, data: { status: 'ok' } }, bank, undefined],
])('hears %s rightly', (_, event, frame, heard) => {
  expect(readFrameMessage(event, frame)).toBe(heard)
})

test('the bridge stands behind the document type', () => {
  expect(addBridge('<!DOCTYPE html><html></html>')).toMatch(/^<!DOCTYPE html><script>.*<\/script><html><\/html>$/)
  expect(addBridge('<p>hello</p>')).toMatch(/^<script>.*<\/script><p>hello<\/p>$/)
})

test('no page of our own origin may reach into the app', () => {
  Object.assign(globalThis, { location: new URL('https://order.example/home') })
  expect(getSandbox()).not.toContain('allow-same-origin')
  expect(getSandbox('https://order.example/pages/1')).not.toContain('allow-same-origin')
  expect(getSandbox('https://bank.example/pages/1')).toContain('allow-same-origin')
})
