import type { ReactNode } from 'react'

export type TopLayerProps = {
  /** Read out when the layer opens. */
  label: string
  /** The back button of Android or the Escape key. */
  onBack: () => void
  children: ReactNode
}
