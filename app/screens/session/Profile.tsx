import type { ReactNode } from 'react'
import { ScrollView, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { BottomButton } from '../../components/BottomButton'
import { EmptyProfileTile, ProfileTile } from '../../components/ProfileTile'
import { MidHeader, Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { contactCustomerCare } from '../../hooks/contactCustomerCare'
import { useBackTo } from '../../hooks/useBackTo'
import type { TextKey } from '../../i18n/translate'
import { UserIcon } from '../../icons/header'
import { DeliverToIconLight } from '../../icons/places'
import { HelpIcon, PaymentIcon, ReceiptIcon, RegisterIcon } from '../../icons/profile'
import { showDialog } from '../../platform/dialogs'
import { goBackOrHome, navigate } from '../../platform/navigation'
import { getCountry } from '../../selectors/countries'
import { getIsUserVerified, isUserAuthenticated } from '../../selectors/session'
import { setOrderFlow } from '../../state/location'
import { signOut } from '../../state/session'
import { text } from '../../theme/text'
import { findCountry } from '../../utils/countries'
import { PAGE_FOOT } from '../../utils/layoutSizes'
import { POLICY_URL } from '../../utils/webLinks'

type Tile = { icon: ReactNode; label: TextKey; onPress: () => void }

function useTiles(): Tile[] {
  const dispatch = useDispatch()
  const country = useSelector(getCountry)
  const isSignedIn = useSelector(isUserAuthenticated)
  const isVerified = useSelector(getIsUserVerified)

  const account: Tile = {
    icon: <UserIcon size="36" />,
    label: 'profileScreen.account',
    onPress: () => navigate('Account'),
  }
  const care: Tile[] =
    findCountry(country)?.hasCustomerCare === false
      ? []
      : [
          {
            icon: <HelpIcon />,
            label: 'profileScreen.customerCare',
            onPress: contactCustomerCare(country, dispatch),
          },
        ]

  if (!isSignedIn) {
    const open = (screen: 'Login' | 'Register') => () => navigate('Auth', { screen })
    return [
      { icon: <UserIcon size="36" />, label: 'profileScreen.signIn', onPress: open('Login') },
      { icon: <RegisterIcon />, label: 'profileScreen.register', onPress: open('Register') },
      ...care,
    ]
  }
  if (!isVerified) return [account, ...care]
  return [
    account,
    { icon: <ReceiptIcon />, label: 'profileScreen.orderHistory', onPress: () => navigate('OrderHistory') },
    ...care,
    { icon: <PaymentIcon />, label: 'profileScreen.payments', onPress: () => navigate('Cards') },
    {
      icon: <DeliverToIconLight />,
      label: 'profileScreen.savedLocations',
      onPress() {
        dispatch(setOrderFlow('delivery'))
        navigate('Location')
      },
    },
  ]
}

/** The customer's menu. */
export function Profile() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useProfileStyles()
  const tiles = useTiles()
  const isSignedIn = useSelector(isUserAuthenticated)
  // Backing out of the one-time code leaves nothing below it.
  useBackTo(goBackOrHome)

  const askToSignOut = () =>
    void showDialog({
      title: t('profileScreen.signOutDialog.title'),
      message: t('profileScreen.signOutDialog.message'),
      buttons: [
        { text: t('profileScreen.signOutDialog.cancel'), style: 'cancel' },
        { text: t('profileScreen.signOut'), onPress: () => dispatch(signOut()) },
      ],
    })

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      <MidHeader>{t('profileScreen.midHeader')}</MidHeader>
      <View style={styles.grid}>
        {tiles.map(({ icon, label, onPress }) => (
          <ProfileTile key={label} icon={icon} label={t(label)} onPress={onPress} />
        ))}
        {tiles.length % 2 === 1 && <EmptyProfileTile />}
      </View>
      <View style={styles.links}>
        <Link title={t('privacyPolicyAndTerms')} onPress={() => navigate('GenericWebView', { pageUrl: POLICY_URL })} />
        <Link title={t('allergensGuide')} onPress={() => navigate('AllergensGuide')} />
      </View>
      {!!isSignedIn && <BottomButton buttonText={t('profileScreen.signOut')} onPress={askToSignOut} />}
    </ScrollView>
  )
}

function Link({ title, onPress }: { title: string; onPress: () => void }) {
  const styles = useProfileStyles()
  return (
    <Touchable accessibilityRole="link" pressedLook="faded" onPress={onPress} style={styles.link}>
      <Text style={styles.linkText}>{title}</Text>
    </Touchable>
  )
}

const useProfileStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { flexGrow: 1, paddingHorizontal: 20, paddingBottom: PAGE_FOOT },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10 },
  links: { alignItems: 'center', marginTop: 16, marginBottom: 8 },
  link: { minHeight: 44, justifyContent: 'center', paddingHorizontal: 12 },
  linkText: {
    ...text.row,
    lineHeight: 30,
    textAlign: 'center',
    textDecorationLine: 'underline',
    color: palette.deepRed,
  },
}))
