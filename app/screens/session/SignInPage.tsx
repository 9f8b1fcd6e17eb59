import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { WhiteBottomButton } from '../../components/BottomButton'
import { GradientView } from '../../components/GradientView'
import { Spinner } from '../../components/Spinner'
import { RedStatusBar } from '../../components/StatusBars'
import { MidHeader, Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useRedStatusBarToggler } from '../../hooks/useRedStatusBarToggler'
import { FormScrollView } from '../../platform/keyboard'
import { navigate } from '../../platform/navigation'
import { ordersLoading } from '../../selectors/orders'
import { authenticationSelector } from '../../selectors/session'
import { themes } from '../../theme/colors'
import { text } from '../../theme/text'
import type { ApiError } from '../../types/failures'
import { getReadableText, getReadableTitle } from '../../utils/failures'
import { PAGE_FOOT } from '../../utils/layoutSizes'
import { POLICY_URL } from '../../utils/webLinks'

/** The red body of every sign-in screen, its title first. */
export function GradientContainer({ title, children }: { title: string; children: ReactNode }) {
  const styles = useSignInStyles()
  const showsRedStatusBar = useRedStatusBarToggler(useNavigation())
  return (
    <GradientView styles={styles.screen}>
      {showsRedStatusBar && <RedStatusBar />}
      <FormScrollView contentContainerStyle={styles.content}>
        <MidHeader theme={themes.dark}>{title}</MidHeader>
        {children}
      </FormScrollView>
    </GradientView>
  )
}

/** What the server says against the form. Not every refusal has all of its parts. */
export function ValidationError({ error }: { error?: ApiError | null }) {
  const { t } = useTranslateText()
  const styles = useSignInStyles()
  const parts = [getReadableTitle(error?.message) ?? error?.error, error?.errors?.[0]].map(getReadableText)
  const reason = parts.filter(Boolean).join(' - ') || (error && t('generalErrors.somethingWentWrong'))
  return (
    <Text accessibilityRole="alert" style={styles.error}>
      {reason}
    </Text>
  )
}

type SubmitProps = { buttonText: string; onPress: () => void; isBusy?: boolean }

/** Gives way to a spinner while the server is asked, or an order is being placed. */
export function SubmitButton({ buttonText, onPress, isBusy = false }: SubmitProps) {
  const styles = useSignInStyles()
  const { authenticating } = useSelector(authenticationSelector)
  const isOrdering = useSelector(ordersLoading)
  return (
    <View style={styles.submit}>
      {authenticating || isOrdering || isBusy ? (
        <Spinner size="large" />
      ) : (
        <WhiteBottomButton buttonText={buttonText} onPress={onPress} />
      )}
    </View>
  )
}

/** The second tap of a double tap finds another screen in sight, and does nothing. */
export function TextLink({ linkTitle, onPress }: { linkTitle: string; onPress: () => void }) {
  const styles = useSignInStyles()
  const navigation = useNavigation()
  return (
    <Touchable
      accessibilityRole="link"
      pressedLook="faded"
      onPress={() => navigation.isFocused() && onPress()}
      style={styles.link}
    >
      <Text style={styles.linkText}>{linkTitle}</Text>
    </Touchable>
  )
}

/** Stands at the end of the screen. */
export function TermsConditions() {
  const { t } = useTranslateText()
  const styles = useSignInStyles()
  return (
    <Touchable
      accessibilityRole="link"
      pressedLook="faded"
      onPress={() => navigate('GenericWebView', { pageUrl: POLICY_URL })}
      style={[styles.link, styles.terms]}
    >
      <Text style={styles.termsText}>{t('privacyPolicyAndTerms')}</Text>
    </Touchable>
  )
}

const useSignInStyles = createPaletteStyles(palette => {
  const centred = { alignItems: 'center', justifyContent: 'center' } as const
  return {
    screen: { flex: 1 },
    content: { flexGrow: 1, paddingHorizontal: 20, paddingBottom: PAGE_FOOT },
    error: { ...text.caption, minHeight: 20, marginBottom: 12, textAlign: 'center', color: palette.white },
    submit: { minHeight: 50, justifyContent: 'center', marginBottom: 12 },
    link: { ...centred, alignSelf: 'center', minHeight: 44, paddingHorizontal: 12 },
    linkText: { ...text.body, textAlign: 'center', color: palette.white },
    terms: { marginTop: 'auto' },
    termsText: {
      ...text.row,
      lineHeight: 30,
      textAlign: 'center',
      textDecorationLine: 'underline',
      color: palette.white,
    },
  }
})
