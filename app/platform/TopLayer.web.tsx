import { Modal } from 'react-native'
import type { TopLayerProps } from './TopLayer.types'

/** The page draws modals in the order of their mounting: this one must be mounted only while it shows. */
export const TopLayer = ({ label, onBack, children }: TopLayerProps) => (
  <Modal transparent onRequestClose={onBack} accessibilityLabel={label}>
    {children}
  </Modal>
)
