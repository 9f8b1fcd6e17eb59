import type { Device } from '../platform/device.types'
import { getUserAgent } from './deviceInfo'

const android: Device = {
  platform: 'android',
  version: '2.14.0',
  readableVersion: '2.14.0.512',
  bundleId: 'com.tarven.app',
  model: 'P40',
  systemVersion: '14',
  apiLevel: 34,
  hasHms: false,
  hasGms: true,
}

it.each<[string, Partial<Device>, string]>([
  ['an Android phone', {}, 'android/2.14.0.512 (com.tarven.app; P40; 34)'],
  [
    'one with Huawei services alone',
    { hasHms: true, hasGms: false },
    'android/2.14.0.512 (com.tarven.app; P40; 34; HMS)',
  ],
  ['one with both services', { hasHms: true }, 'android/2.14.0.512 (com.tarven.app; P40; 34)'],
  ['one that tells little', { readableVersion: '', model: '' }, 'android/0.0 (com.tarven.app; Unknown; 34)'],
  [
    'an iPhone',
    { platform: 'ios', model: 'iPhone 15', systemVersion: '17.4', apiLevel: 0, hasGms: false },
    'ios/2.14.0.512 (com.tarven.app; iPhone 15; 17.4)',
  ],
])('introduces %s', (_, phone, text) => {
  expect(getUserAgent({ ...android, ...phone })).toBe(text)
})
