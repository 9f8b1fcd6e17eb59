import { useState, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '../../components/Text'
import { useColors } from '../../contexts/colors'
import { colors } from '../../theme/colors'
import { getSampleProps, icons } from './iconSamples'

/** These place themselves within what holds them. */
const PLACED = new Set(['LocationGps', 'SavedCards1', 'SavedCards2', 'SavedCards3'])

/** Its content, enlarged or reduced until the longer side measures `size`. */
function Fitted({ size, children }: { size: number; children: ReactNode }) {
  const [scale, setScale] = useState(1)
  return (
    <View style={[styles.fitted, { width: size, height: size }]}>
      <View
        style={{ transform: [{ scale }] }}
        onLayout={({ nativeEvent: { layout } }) => setScale(size / Math.max(layout.width, layout.height, 1))}
      >
        {children}
      </View>
    </View>
  )
}

/** Every icon at its own size, at 24 and at 64, on the three grounds of the app. */
export function IconSheet() {
  const { white, beige, maroon, tarvenIconRed } = useColors()
  const grounds = [
    { ground: white, ink: maroon },
    { ground: beige, ink: tarvenIconRed },
    { ground: tarvenIconRed, ink: white },
  ]
  return Object.entries(icons).map(([group, members]) => (
    <View key={group}>
      <Text style={styles.group}>{group}</Text>
      <View style={styles.row}>
        {Object.entries(members).map(([name, Icon]) => (
          <View key={name} style={styles.card}>
            <Text style={styles.name}>{name}</Text>
            {grounds.map(({ ground, ink }) => {
              const icon = <Icon {...getSampleProps(name, ink, ground)} />
              return (
                <View key={ground} style={[styles.ground, { backgroundColor: ground }]}>
                  <View style={PLACED.has(name) && styles.room}>{icon}</View>
                  <Fitted size={24}>{icon}</Fitted>
                  <Fitted size={64}>{icon}</Fitted>
                </View>
              )
            })}
          </View>
        ))}
      </View>
    </View>
  ))
}

const styles = StyleSheet.create({
  group: {
    alignSelf: 'flex-start',
    marginTop: 24,
    marginBottom: 8,
    fontSize: 20,
    fontWeight: '700',
    color: colors.maroon,
  },
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  card: { borderWidth: 1, borderColor: colors.lightGray },
  name: { padding: 4, fontSize: 12, color: colors.maroon },
  ground: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-around',
    gap: 8,
    padding: 6,
    minHeight: 76,
    overflow: 'hidden',
  },
  room: { width: 90, height: 95 },
  fitted: { alignItems: 'center', justifyContent: 'center' },
})
