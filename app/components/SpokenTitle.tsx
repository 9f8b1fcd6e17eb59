import { StyleSheet } from 'react-native'
import { pageTitle } from './pageTitle'
import { PlainText } from './PlainText'

/** Names a screen to those who hear it, where the others see at once what it is. */
export const SpokenTitle = ({ children }: { children: string }) => (
  <PlainText {...pageTitle} style={styles.outOfSight}>
    {children}
  </PlainText>
)

const styles = StyleSheet.create({
  outOfSight: { position: 'absolute', width: 1, height: 1, overflow: 'hidden', color: 'transparent' },
})
