import type { RefObject } from 'react'
import { Platform, type View } from 'react-native'

type Drawing = RefObject<View | null>
type Size = { width: number; height: number }

async function capture(view: Drawing, result: 'tmpfile' | 'data-uri', size?: Size) {
  const { captureRef } = await import('react-native-view-shot')
  const address = await captureRef(view, { format: 'png', quality: 1, result, ...size })
  return /^(file|data):/.test(address) ? address : `file://${address}`
}

/** Takes a picture of a drawn view and gives its address. A browser has no files: there it holds the whole picture. */
export const captureView = (view: Drawing, size?: Size) =>
  capture(view, Platform.OS === 'web' ? 'data-uri' : 'tmpfile', size)

/** The same for `share`. Android may keep a file where the app can't let others read it. */
export const captureToShare = (view: Drawing) => capture(view, Platform.OS === 'ios' ? 'tmpfile' : 'data-uri')
