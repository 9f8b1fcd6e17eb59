import { useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { CardCarousel, Dots } from '../../../components/CardCarousel'
import { RTLComponent } from '../../../components/RTLComponent'
import { Text } from '../../../components/Text'
import { Touchable, touchArea } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { SliderArrowLeft, SliderArrowRight } from '../../../icons/arrows'
import { text } from '../../../theme/text'

type Props<Step> = {
  steps: Step[]
  renderStep: (step: Step) => ReactNode
  /** Told where the customer leaves it: at its end, or before. */
  onClose: (isLastStep: boolean) => void
}

/** Explains something step by step, with a way on, back and out. It stays where the customer has left it. */
export function StepCarousel<Step extends { key: number }>({ steps, renderStep, onClose }: Props<Step>) {
  const { t } = useTranslateText()
  const styles = useStepStyles()
  const [index, setIndex] = useState(0)
  const isLastStep = index === steps.length - 1
  return (
    <View style={styles.carousel}>
      <CardCarousel
        items={steps}
        getKey={({ key }) => key}
        renderItem={renderStep}
        index={index}
        onIndexChange={setIndex}
      />
      <View style={styles.controls}>
        <View style={touchArea}>
          {index > 0 && (
            <Touchable
              testID="instructionsLeftButton"
              pressedLook="faded"
              accessibilityLabel={t('labels.previousStep')}
              onPress={() => setIndex(index - 1)}
              style={touchArea}
            >
              <RTLComponent>
                <SliderArrowLeft />
              </RTLComponent>
            </Touchable>
          )}
        </View>
        <Dots count={steps.length} index={index} />
        <View style={touchArea}>
          {!isLastStep && (
            <Touchable
              testID="instructionsRightButton"
              pressedLook="faded"
              accessibilityLabel={t('labels.nextStep')}
              onPress={() => setIndex(index + 1)}
              style={touchArea}
            >
              <RTLComponent>
                <SliderArrowRight />
              </RTLComponent>
            </Touchable>
          )}
        </View>
      </View>
      <Touchable pressedLook="faded" onPress={() => onClose(isLastStep)} style={styles.way}>
        <Text style={styles.wayText}>{t(`orderScreen.driveThruInstructions.${isLastStep ? 'close' : 'skip'}`)}</Text>
      </Touchable>
    </View>
  )
}

const useStepStyles = createPaletteStyles(palette => ({
  carousel: { gap: 8 },
  controls: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 20 },
  way: { alignSelf: 'center', minHeight: 44, paddingHorizontal: 20, justifyContent: 'center' },
  wayText: { ...text.row, textAlign: 'center', color: palette.deepRed },
}))
