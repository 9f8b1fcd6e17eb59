import { useState } from 'react'
import { View } from 'react-native'
import { LetterLimit } from '../../components/letterLimit'
import { OrderOptionTitle } from '../../components/OrderOptionTitle'
import { OrderTypeModal } from '../../components/OrderTypeModal'
import { PlainText } from '../../components/PlainText'
import { Row } from '../../components/Row'
import { Text } from '../../components/Text'
import { Touchable } from '../../components/Touchable'
import { useColors } from '../../contexts/colors'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { getCountryLabel } from '../../i18n/names'
import { CountryFlag } from '../../icons/CountryFlag'
import { DropdownIcon } from '../../icons/header'
import { text } from '../../theme/text'
import { ORDERED_COUNTRIES } from '../../utils/countries'
import { screenWidth } from '../../utils/layoutSizes'

type Props = {
  countryCallingCode: string
  onChange: (countryCallingCode: string) => void
  /** "light" stands on red. */
  theme?: 'light' | 'dark'
}

/** Stands before the digits of a mobile number and says of which country it is. */
export function CountryCallingCodePicker({ countryCallingCode, onChange, theme = 'light' }: Props) {
  const { t, locale } = useTranslateText()
  const { white, maroon } = useColors()
  const styles = usePickerStyles()
  const [isOpen, setIsOpen] = useState(false)
  const current = ORDERED_COUNTRIES.find(country => country.countryCallingCode === countryCallingCode)
  if (!current) return null

  const color = theme === 'light' ? white : maroon
  const close = () => setIsOpen(false)
  return (
    <>
      <Touchable
        pressedLook="faded"
        accessibilityLabel={`${t('labels.country')}, ${getCountryLabel(current, locale)} +${countryCallingCode}`}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(true)}
        style={styles.button}
      >
        <CountryFlag countryCode={current.countryCode} style={styles.flag} />
        <View style={!isOpen && styles.turned}>
          <DropdownIcon color={color} />
        </View>
        {/* As large as the digits that are typed beside it, in Arabic, too. */}
        <PlainText style={[styles.code, { color }]}>{`\u200E+${countryCallingCode}`}</PlainText>
      </Touchable>
      {isOpen && (
        <OrderTypeModal title={t('labels.country')} closeModal={close}>
          <OrderOptionTitle title={t('labels.country')} closeModal={close} />
          {/* Beside the code a longer name would break. */}
          <LetterLimit value={screenWidth / 220}>
            <View accessibilityRole="radiogroup" style={styles.list}>
              {ORDERED_COUNTRIES.map(country => (
                <Row
                  key={country.countryCode}
                  accessibilityRole="radio"
                  aria-checked={country === current}
                  title={getCountryLabel(country, locale)}
                  icon={<CountryFlag countryCode={country.countryCode} />}
                  end={<Text style={styles.rowCode}>{`\u200E+${country.countryCallingCode}`}</Text>}
                  isSelected={country === current}
                  onPress={() => {
                    close()
                    onChange(country.countryCallingCode)
                  }}
                />
              ))}
            </View>
          </LetterLimit>
        </OrderTypeModal>
      )}
    </>
  )
}

const usePickerStyles = createPaletteStyles(palette => ({
  button: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44, paddingEnd: 10 },
  flag: { width: 24, height: 16 },
  turned: { transform: [{ rotate: '180deg' }] },
  code: text.row,
  list: { gap: 8, paddingHorizontal: 20, paddingBottom: 8 },
  rowCode: { ...text.row, color: palette.secondaryText },
}))
