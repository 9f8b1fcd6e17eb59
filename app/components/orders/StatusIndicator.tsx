import { Fragment } from 'react'
import { View } from 'react-native'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { TickIcon } from '../../icons/signs'
import { colors } from '../../theme/colors'
import { isLowWindow } from '../../utils/layoutSizes'

type Props = {
  /** The step the order stands at, from 1. Without one all are done. */
  current?: number
  totalSteps?: number
  customerArrived?: boolean
}

/** The way of an order in a white pill: done, now, still to come. Its state is read out below it. */
export function StatusIndicator({ current, totalSteps = 5, customerArrived = false }: Props) {
  const styles = useIndicatorStyles()
  const accent = customerArrived && styles.arrived
  return (
    <View aria-hidden style={[styles.pill, accent]}>
      {Array.from({ length: totalSteps }, (_, place) => {
        const step = place + 1
        const isLater = current !== undefined && current < step
        return (
          <Fragment key={step}>
            {place > 0 && <View style={styles.divider} />}
            {step === current ? (
              <View style={[styles.now, accent]} />
            ) : (
              <View style={styles.mark}>{!isLater && <TickIcon color={colors.maroon} size={15} />}</View>
            )}
          </Fragment>
        )
      })}
    </View>
  )
}

const useIndicatorStyles = createPaletteStyles(palette => ({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    paddingHorizontal: 9,
    paddingVertical: isLowWindow ? 5 : 8,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: palette.deepRed,
    backgroundColor: palette.white,
  },
  arrived: { borderColor: palette.green },
  divider: { flex: 1, height: 3, backgroundColor: palette.cedar20 },
  now: {
    width: 15,
    height: 15,
    borderWidth: 5,
    borderRadius: 8,
    borderColor: palette.deepRed,
    backgroundColor: palette.beige,
  },
  mark: {
    width: 10,
    height: 10,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'visible',
    borderWidth: 1,
    borderRadius: 5,
    borderColor: palette.cedar20,
    backgroundColor: palette.beige,
  },
}))
