import { StatusBar as SystemBar } from 'react-native'
import type { StatusBarProps } from './StatusBar.types'

/** Sets the system's bar while it is mounted; the latest one counts. New versions of Android ignore the background. */
export const StatusBar = ({ background, translucent = false }: StatusBarProps) => (
  <SystemBar barStyle="dark-content" backgroundColor={background} translucent={translucent} />
)
