import { useEffect, useState } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import { Text } from '../../components/Text'
import { LocaleContext } from '../../contexts/locale'
import { getTranslation } from '../../i18n/translate'
import { hideSplash } from '../../platform/splash'
import { colors } from '../../theme/colors'
import type { Locale } from '../../types/languages'
import { BlockSheet } from './BlockSheet'
import { ControlSheet } from './ControlSheet'
import { IconSheet } from './IconSheet'

// Phones take the direction from the style, a browser from the attribute, which the types of phones lack.
const directions = {
  en: { dir: 'ltr', style: { direction: 'ltr' } },
  ar: { dir: 'rtl', style: { direction: 'rtl' } },
} as const

/** All drawings and shared controls on one page, in both directions, for developers. */
export function Gallery() {
  const [locale, setLocale] = useState<Locale>('en')
  const [isTodayNationalDay, setIsTodayNationalDay] = useState(false)
  const translation = getTranslation(locale)
  useEffect(hideSplash, [])
  return (
    <LocaleContext.Provider value={{ ...translation, isTodayNationalDay, translationObj: translation }}>
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        <View style={styles.switches}>
          <Switch label="العربية" isOn={locale === 'ar'} onPress={() => setLocale(locale === 'ar' ? 'en' : 'ar')} />
          <Switch
            label="National day"
            isOn={isTodayNationalDay}
            onPress={() => setIsTodayNationalDay(!isTodayNationalDay)}
          />
        </View>
        <View key={locale} {...directions[locale]}>
          <ControlSheet />
          <BlockSheet />
          <IconSheet />
        </View>
      </ScrollView>
    </LocaleContext.Provider>
  )
}

const Switch = ({ label, isOn, onPress }: { label: string; isOn: boolean; onPress: () => void }) => (
  <Pressable role="switch" aria-checked={isOn} onPress={onPress} style={[styles.switch, isOn && styles.on]}>
    <Text style={isOn ? styles.onLabel : styles.label}>{label}</Text>
  </Pressable>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  content: { padding: 16 },
  switches: { flexDirection: 'row', gap: 8 },
  switch: {
    minHeight: 44,
    justifyContent: 'center',
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.maroon,
  },
  on: { backgroundColor: colors.maroon },
  label: { color: colors.maroon },
  onLabel: { color: colors.white },
})
