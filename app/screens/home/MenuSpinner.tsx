import { StyleSheet } from 'react-native'
import { Spinner } from '../../components/Spinner'

export const MenuSpinner = () => <Spinner size="large" theme="dark" styles={styles} />

const styles = StyleSheet.create({ container: { flex: 1, justifyContent: 'center' } })
