import type { RefObject } from 'react'
import { Platform, type View } from 'react-native'

/** Takes a picture of a drawn view and gives its address. */
export async function captureView(view: RefObject<View | null>, size?: { width: number; height: number }) {
  const { captureRef } = await import('react-native-view-shot')
  // A browser has no files of its own: the address holds the whole picture.
  const result = Platform.OS === 'web' ? 'data-uri' : 'tmpfile'
  const address = await captureRef(view, { format: 'png', quality: 1, result, ...size })
  return /^(file|data):/.test(address) ? address : `file://${address}`
}
