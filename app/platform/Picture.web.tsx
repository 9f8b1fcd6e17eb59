import type { SyntheticEvent } from 'react'
import { FADE, getPause, type PictureProps } from './Picture.types'

/** The toolkits' own pictures are several elements each and are drawn twice: too much for hundreds of them. */
export const Picture = ({ uri, isUrgent = false, fit = 'cover', testID }: PictureProps) => (
  <img
    // A new element, so that the old picture doesn't stand there until the new one is loaded.
    key={uri}
    ref={picture => load(picture, uri)}
    data-testid={testID}
    alt=""
    draggable={false}
    decoding="async"
    loading={isUrgent ? 'eager' : 'lazy'}
    fetchPriority={isUrgent ? 'high' : 'auto'}
    onLoad={({ currentTarget }) => show(currentTarget)}
    onError={askAgain}
    // What it says of the picture changes with loading, and stays when the tile is drawn again.
    style={{ ...style, objectFit: fit }}
  />
)

const style = {
  position: 'absolute',
  top: 0,
  width: '100%',
  height: '100%',
  borderRadius: 'inherit',
  opacity: 0,
  transition: `opacity ${FADE}ms`,
} as const

function show(picture: HTMLImageElement) {
  picture.style.visibility = ''
  picture.style.opacity = '1'
}

/**
 * React would give it the address twice, and each time the browser looks for the picture. One that it still has is there
 * at once.
 */
function load(picture: HTMLImageElement | null, uri: string) {
  if (!picture || picture.hasAttribute('src')) return
  picture.src = uri
  if (!picture.complete || picture.naturalWidth === 0) return
  picture.style.transition = 'none'
  show(picture)
}

const failures = new WeakMap<HTMLImageElement, number>()

/** After a pause, or as soon as a lost connection is back. Hidden, for the browser would draw its sign of a broken picture. */
function askAgain({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) {
  picture.style.visibility = 'hidden'
  const times = (failures.get(picture) ?? 0) + 1
  failures.set(picture, times)
  const load = () => {
    clearTimeout(pause)
    removeEventListener('online', load)
    if (picture.isConnected) picture.src = picture.getAttribute('src') ?? ''
  }
  const pause = setTimeout(load, getPause(times))
  addEventListener('online', load)
}
