import { StyleSheet } from 'react-native'

/** Points by which the cards of branches cover more of the map at its foot than its title does at its head. */
const COVERED = 210

export const locationMapStyles = StyleSheet.create({
  fill: { flex: 1, alignSelf: 'stretch', overflow: 'hidden' },
  // It reaches as far beyond the upper edge: what it turns to stands in the middle of what is seen.
  behindCards: { marginTop: -COVERED },
})
