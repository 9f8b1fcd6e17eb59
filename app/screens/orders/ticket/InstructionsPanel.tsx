import { useRef, useImperativeHandle, type Ref } from 'react'
import { View } from 'react-native'
import { Text } from '../../../components/Text'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { getLocalisedNumber } from '../../../i18n/numbers'
import { FrontCarIcon } from '../../../icons/cars'
import { KioskIcon, LaneIcon, OrderTicketIcon, RedTickIcon, ZolkThruPickupIcon } from '../../../icons/driveThrough'
import { text } from '../../../theme/text'
import { PullUpPanel, type PullUpPanelControls } from '../PullUpPanel'
import { StepCarousel } from './StepCarousel'

const steps = [
  { key: 1, step: 'step1', Picture: ZolkThruPickupIcon },
  { key: 2, step: 'step2', Picture: KioskIcon },
  { key: 3, step: 'step3', Picture: OrderTicketIcon },
  { key: 4, step: 'step4', Picture: LaneIcon },
  { key: 5, step: 'step5', Picture: RedTickIcon },
] as const

/** How an order is collected at a drive-through. It waits out of sight until the ticket's button shows it. */
export function InstructionsPanel({ ref }: { ref?: Ref<PullUpPanelControls> }) {
  const { t, locale } = useTranslateText()
  const { tarvenIconRed, white } = useColors()
  const styles = useInstructionStyles()
  const panel = useRef<PullUpPanelControls>(null)
  useImperativeHandle(ref, () => ({ show: () => panel.current?.show(), hide: () => panel.current?.hide() }))
  const title = t('orderScreen.driveThruInstructions.title')
  return (
    <PullUpPanel ref={panel} label={title} ground={white}>
      <View style={styles.content}>
        <FrontCarIcon fillColor={tarvenIconRed} size={28} />
        <Text accessibilityRole="header" style={styles.head}>
          {title}
        </Text>
      </View>
      <StepCarousel
        steps={[...steps]}
        onClose={() => panel.current?.hide()}
        renderStep={({ key, step, Picture }) => (
          <View style={styles.step}>
            <View style={styles.number}>
              <Text maxFontSizeMultiplier={1.3} style={styles.numberText}>
                {getLocalisedNumber(key, locale)}
              </Text>
            </View>
            <Text style={styles.title}>{t(`orderScreen.driveThruInstructions.${step}.title`)}</Text>
            <Text style={styles.description}>{t(`orderScreen.driveThruInstructions.${step}.description`)}</Text>
            <Picture />
          </View>
        )}
      />
    </PullUpPanel>
  )
}

const useInstructionStyles = createPaletteStyles(palette => ({
  content: { alignItems: 'center', gap: 12, paddingHorizontal: 20 },
  head: { ...text.section, textAlign: 'center', color: palette.deepRed },
  step: { alignItems: 'center', gap: 12, paddingVertical: 20, paddingHorizontal: 20 },
  number: {
    width: 42,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 21,
    backgroundColor: palette.cardBackgroundWhite,
  },
  numberText: { ...text.headline, color: palette.deepRed },
  title: { ...text.headline, textAlign: 'center', color: palette.maroon },
  description: { ...text.passage, minHeight: 60, textAlign: 'center', color: palette.maroon },
}))
