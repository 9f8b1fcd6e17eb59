import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { colors } from '../theme/colors'
import { Text } from './Text'

type Props = {
  error: string
  /** A sign in front of the words. */
  children?: ReactNode
}

/** The row under a field that says what is wrong with it. */
export const InputError = ({ error, children }: Props) =>
  error ? (
    <View style={styles.errorContainer}>
      <Text testID="error-text" accessibilityRole="alert" style={styles.errorLabel}>
        {children}
        {children ? ` ${error}` : error}
      </Text>
    </View>
  ) : null

const styles = StyleSheet.create({
  errorContainer: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-start',
    minHeight: 30,
    // Its ground is a little wider than the field, so that the words stand below those of the customer.
    marginTop: 4,
    marginHorizontal: -6,
    paddingHorizontal: 6,
    borderRadius: 3,
    backgroundColor: colors.white,
  },
  // Red also while the campaign's palette is green.
  errorLabel: { flexShrink: 1, color: colors.deepRed, fontSize: 12, letterSpacing: 0 },
})
