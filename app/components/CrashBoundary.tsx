import { Component, type ErrorInfo, type ReactNode } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useTranslateText } from '../contexts/locale'
import { reportError } from '../platform/crash'
import { colors } from '../theme/colors'
import { text } from '../theme/text'

type Props = {
  /** Takes the customer to a place that works, before the children are drawn anew. */
  onRetry?: () => void
  children: ReactNode
}

/** Keeps a crash inside what it surrounds, and offers a way on. */
export class CrashBoundary extends Component<Props, { hasFailed: boolean }> {
  override state = { hasFailed: false }

  static getDerivedStateFromError = () => ({ hasFailed: true })

  override componentDidCatch(error: Error, _info: ErrorInfo) {
    reportError(error)
  }

  retry = () => {
    this.props.onRetry?.()
    this.setState({ hasFailed: false })
  }

  override render() {
    return this.state.hasFailed ? <Apology onRetry={this.retry} /> : this.props.children
  }
}

function Apology({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslateText()
  return (
    <View style={styles.page}>
      <Text style={styles.text} accessibilityRole="alert">
        {t('generalErrors.somethingWentWrong')}
      </Text>
      <Pressable style={styles.button} onPress={onRetry} accessibilityRole="button">
        <Text style={styles.label}>{t('generalErrors.retry')}</Text>
      </Pressable>
    </View>
  )
}

const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 24,
    padding: 32,
    backgroundColor: colors.white,
  },
  text: { ...text.regular, fontSize: 18, lineHeight: 26, textAlign: 'center', color: colors.text },
  button: {
    minHeight: 50,
    minWidth: 180,
    borderRadius: 25,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.deepRed,
  },
  label: { ...text.name, color: colors.white },
})
