import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '../../components/Text'
import { colors } from '../../theme/colors'

export const Group = ({ name, ground, children }: { name: string; ground?: string; children: ReactNode }) => (
  <View>
    <Text style={styles.name}>{name}</Text>
    <View style={[styles.group, { backgroundColor: ground }]}>{children}</View>
  </View>
)

const styles = StyleSheet.create({
  name: { marginTop: 24, marginBottom: 8, fontSize: 20, fontWeight: '700', color: colors.maroon },
  group: { gap: 12, padding: 12, marginHorizontal: -12 },
})
