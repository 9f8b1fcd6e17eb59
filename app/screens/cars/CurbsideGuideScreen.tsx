import { useEffect } from 'react'
import { ScrollView, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { BottomBar } from '../../components/BottomBar'
import { BottomButton } from '../../components/BottomButton'
import { pageTitle } from '../../components/pageTitle'
import { Text } from '../../components/Text'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { CarCircleIcon, CurbsideCircleIcon, ParkCarIcon, RectangleIcon, UtensilsCircleIcon } from '../../icons/curbside'
import { navigate } from '../../platform/navigation'
import { getAllCars } from '../../state/cars'
import { text } from '../../theme/text'
import { INSTRUCTIONS_STEPS } from '../../utils/curbsideGuide'

const icons = { UtensilsCircleIcon, CarCircleIcon, CurbsideCircleIcon }

/** How an order comes to a parked car. */
export function CurbsideGuideScreen() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useGuideStyles()
  useEffect(() => void dispatch(getAllCars()), [dispatch])
  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.content}>
        <Text {...pageTitle} maxFontSizeMultiplier={1.4} style={styles.title}>
          {t('curbsideScreen.guide.title')}
        </Text>
        <View style={styles.ribbon}>
          <ParkCarIcon />
          <Text style={styles.ribbonText}>{t('curbsideScreen.guide.text')}</Text>
        </View>
        <View>
          {INSTRUCTIONS_STEPS.map(({ key, title, text, icon }) => {
            const Icon = icons[icon]
            return (
              <View key={key} style={styles.step}>
                <View style={styles.path}>
                  <Icon />
                  {key < INSTRUCTIONS_STEPS.length && <RectangleIcon />}
                </View>
                <View style={styles.words}>
                  <Text style={styles.stepTitle}>{t(title)}</Text>
                  <Text style={styles.stepText}>{t(text)}</Text>
                </View>
              </View>
            )
          })}
        </View>
      </ScrollView>
      <BottomBar>
        <BottomButton buttonText={t('curbsideScreen.guide.next')} onPress={() => navigate('Home')} />
      </BottomBar>
    </View>
  )
}

const useGuideStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { flexGrow: 1, justifyContent: 'space-evenly', gap: 24, paddingVertical: 16 },
  title: { ...text.display, paddingHorizontal: 20, textAlign: 'center', color: palette.maroon },
  ribbon: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    paddingHorizontal: 20,
    paddingVertical: 16,
    backgroundColor: palette.yellow10,
  },
  ribbonText: { ...text.body, flexShrink: 1, color: palette.maroon },
  step: { flexDirection: 'row', gap: 16, paddingHorizontal: 32 },
  path: { alignItems: 'center' },
  words: { flex: 1, gap: 4, paddingTop: 12 },
  stepTitle: { ...text.name, color: palette.maroon },
  stepText: { ...text.caption, lineHeight: 18, color: palette.maroon },
}))
