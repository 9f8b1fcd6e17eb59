import type { ComponentType } from 'react'
import { View } from 'react-native'
import { Text } from '../../../components/Text'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { BagIcon, CompleteIcon, FryerIcon, PickupCardIcon } from '../../../icons/trackingSteps'
import { PulsingView } from '../../../platform/PulsingView'
import { text } from '../../../theme/text'
import type { HistoryStep } from '../../../types/orders'
import { LatestStatuses } from './LatestStatuses'

type StepIcon = ComponentType<{ isActive?: boolean }>

type Props = {
  statusHistory: HistoryStep[]
  /** In the third place, where each channel hands the order over in its own way. */
  Icon?: StepIcon
  isOrderComplete?: boolean
  isExpanded?: boolean
}

/** The first step, the payment, always lies behind a tracked order. */
const getActiveStep = (history: HistoryStep[]) => {
  const phase = history.at(-1)?.phase
  if (phase === 'completion') return 3
  return phase === 'collection' ? 2 : 1
}

/** How far the order has come: four pictures, a bar that pulses where it stands, and the latest news. */
export function TrackingSteps({ statusHistory, Icon = BagIcon, isOrderComplete = false, isExpanded = false }: Props) {
  const styles = useStepStyles()
  const active = getActiveStep(statusHistory)
  const grounds = [styles.payment, styles.kitchen, styles.handover, styles.end]
  const steps: StepIcon[] = [PickupCardIcon, FryerIcon, Icon, CompleteIcon]
  return (
    <View testID="trackingDetails" style={styles.steps}>
      <View aria-hidden style={styles.row}>
        {steps.map((Step, place) => (
          <View key={place} testID="status-icon" style={[styles.picture, place > active && styles.later]}>
            <Step isActive={place === active} />
          </View>
        ))}
      </View>
      <View aria-hidden style={styles.row}>
        {steps.map((_, place) => {
          const isNow = place === active && !isOrderComplete
          return (
            <View key={place} testID="status-progress" style={[styles.place, place > active && styles.later]}>
              {isNow ? (
                <PulsingView faintest={0.3} duration={1000} style={[styles.segment, grounds[place]]} />
              ) : (
                <View style={[styles.segment, grounds[place]]} />
              )}
            </View>
          )
        })}
      </View>
      <View style={[styles.row, styles.labels]}>
        {steps.map((_, place) => (
          <View key={place} style={styles.place}>
            {place === active && (
              <Text maxFontSizeMultiplier={GROWTH} style={styles.label}>
                {statusHistory.at(-1)?.status}
              </Text>
            )}
          </View>
        ))}
      </View>
      {isExpanded && !isOrderComplete && <LatestStatuses statusHistory={statusHistory} />}
    </View>
  )
}

/** As far as the letters below a picture may grow: a word is wider than its step. */
const GROWTH = 1.5

const useStepStyles = createPaletteStyles(palette => ({
  steps: { gap: 6 },
  row: { flexDirection: 'row' },
  picture: { flex: 1, height: 50, alignItems: 'center', justifyContent: 'flex-end' },
  later: { opacity: 0.3 },
  place: { flex: 1, paddingHorizontal: 5 },
  segment: { height: 12, borderRadius: 5 },
  payment: { backgroundColor: palette.yellowGradient },
  kitchen: { backgroundColor: palette.amber },
  handover: { backgroundColor: palette.tangerine },
  end: { backgroundColor: palette.tarvenRed },
  // The history may come later than the order.
  labels: { minHeight: 21 },
  // Wider than its step, so that it seldom breaks.
  label: { ...text.body, ...text.bold, marginHorizontal: -30, textAlign: 'center', color: palette.maroon },
}))
