import { useFocusEffect } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useCallback, useContext } from 'react'
import { ScrollView } from 'react-native'
import { useDispatch, useSelector, useStore } from 'react-redux'
import { GradientView } from '../../components/GradientView'
import { pageTitle } from '../../components/pageTitle'
import { Row } from '../../components/Row'
import { RedStatusBar } from '../../components/StatusBars'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { MobileServicesContext } from '../../contexts/mobileServices'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useRedStatusBarToggler } from '../../hooks/useRedStatusBarToggler'
import { getCountryLabel } from '../../i18n/names'
import { CountryFlag } from '../../icons/CountryFlag'
import { navigate, reset } from '../../platform/navigation'
import { getEnabledCountries } from '../../selectors/configuration'
import { getMoneyCountry } from '../../selectors/countries'
import { getIsLocationAccessEnabled } from '../../selectors/location'
import { setCountry, setOrderFlow } from '../../state/location'
import { countryChanged } from '../../state/locationRequests'
import type { RootState } from '../../state/rootReducer'
import { text } from '../../theme/text'
import type { CountryCode } from '../../types/countries'
import type { RootRoutes } from '../../types/routes'
import { PAGE_FOOT } from '../../utils/layoutSizes'

/** Asks where the customer is when the phone doesn't tell. */
export function CountryPicker({ navigation }: StackScreenProps<RootRoutes, 'CountryPicker'>) {
  const dispatch = useDispatch()
  const store = useStore<RootState>()
  const { t, locale } = useTranslateText()
  const styles = useCountryPickerStyles()
  const showsRedStatusBar = useRedStatusBarToggler(navigation)
  const countries = useSelector(getEnabledCountries)
  const knowsPosition = useSelector(getIsLocationAccessEnabled)
  const { hasGms } = useContext(MobileServicesContext)

  // In front alone: an order that a message has opened above is left first.
  useFocusEffect(
    useCallback(() => {
      if (knowsPosition && hasGms) navigate('Home')
    }, [knowsPosition, hasGms]),
  )

  function choose(countryCode: CountryCode) {
    const state = store.getState()
    // After a start none is chosen yet, but the saved basket belongs to the catalogue that is held.
    const current = getMoneyCountry(state)
    if (countryCode !== current) {
      dispatch(countryChanged(countryCode))
      dispatch(setOrderFlow('delivery'))
    }
    dispatch(setCountry(countryCode))
    reset('Home')
  }

  return (
    <GradientView styles={styles.screen}>
      {showsRedStatusBar && <RedStatusBar />}
      <ScrollView contentContainerStyle={styles.list}>
        <Text {...pageTitle} style={styles.title}>
          {t('countryPickerScreen.currentLocation')}
        </Text>
        <Text style={styles.instruction}>{t('countryPickerScreen.selectCountry')}</Text>
        {countries.map(country => (
          <Row
            key={country.countryCode}
            theme="light"
            icon={<CountryFlag countryCode={country.countryCode} />}
            title={getCountryLabel(country, locale)}
            onPress={() => choose(country.countryCode)}
            style={styles.row}
          />
        ))}
      </ScrollView>
    </GradientView>
  )
}

const useCountryPickerStyles = createPaletteStyles(palette => ({
  screen: { flex: 1 },
  list: { padding: 20, paddingBottom: PAGE_FOOT },
  title: { ...text.title, marginBottom: 20, color: palette.white },
  instruction: {
    ...text.body,
    marginTop: 5,
    marginBottom: 20,
    marginHorizontal: 30,
    textAlign: 'center',
    color: palette.white,
  },
  row: { marginBottom: 15 },
}))
