import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { PulsingView } from '../platform/PulsingView'
import { colors } from '../theme/colors'

type Props = { isLoading: boolean; children?: ReactNode }

/** A pulsing grey box around its children while they load. */
export const TransparentSkeleton = ({ isLoading, children }: Props) =>
  isLoading ? <PulsingView style={styles.skeleton}>{children}</PulsingView> : children

const styles = StyleSheet.create({ skeleton: { flex: 1, borderRadius: 10, backgroundColor: colors.skeletonGrey } })
