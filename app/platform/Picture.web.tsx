import type { SyntheticEvent } from 'react'
import type { PictureProps } from './Picture.types'

/** The toolkits' own pictures are several elements each and are drawn twice: too much for hundreds of them. */
export const Picture = ({ uri, isUrgent = false, fit = 'cover', testID }: PictureProps) => (
  <img
    // A new element, so that the old picture doesn't stand there until the new one is loaded.
    key={uri}
    data-testid={testID}
    src={uri}
    alt=""
    draggable={false}
    decoding="async"
    loading={isUrgent ? 'eager' : 'lazy'}
    fetchPriority={isUrgent ? 'high' : 'auto'}
    onError={waitForConnection}
    style={{ position: 'absolute', top: 0, width: '100%', height: '100%', objectFit: fit, borderRadius: 'inherit' }}
  />
)

/** Without the browser's sign of a broken picture. One that was lost with the connection comes back with it. */
function waitForConnection({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) {
  picture.style.visibility = 'hidden'
  const load = () => {
    picture.style.visibility = ''
    picture.src = picture.getAttribute('src') ?? ''
  }
  window.addEventListener('online', load, { once: true })
}
