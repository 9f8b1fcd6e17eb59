import { useCallback, useMemo } from 'react'
import { View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import { ActionButton } from '../../../components/ActionButton'
import { CardCarousel } from '../../../components/CardCarousel'
import { LetterLimit } from '../../../components/letterLimit'
import { Text } from '../../../components/Text'
import { Touchable } from '../../../components/Touchable'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { ArrowIcon } from '../../../icons/arrows'
import { isCurbsideV2 } from '../../../selectors/configuration'
import { getMarkerRestaurant } from '../../../selectors/orderFlow'
import { selectPickupRestaurant, setMarkerRestaurant } from '../../../state/location'
import { text } from '../../../theme/text'
import type { BranchSummary } from '../../../types/branches'
import type { OrderFlow } from '../../../types/orders'
import { isLowWindow } from '../../../utils/layoutSizes'
import { BranchFilters } from './BranchFilters'
import { BranchRow } from './BranchRow'
import { tellClosed } from './tellClosed'

type Props = { orderFlow: OrderFlow; branches: BranchSummary[]; onViewAllConfirmPress: () => void }

/** On the smallest phones larger letters would push the panel over the channels above the map. */
const GROWTH = isLowWindow ? 1.1 : 1.4

/** The nearest branches in step with the marks on the map; behind the last one the way to the whole list. */
export function BranchCarousel({ orderFlow, branches, onViewAllConfirmPress }: Props) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { bottom } = useSafeAreaInsets()
  const styles = useBranchCarouselStyles()
  const isNewCurbside = useSelector(isCurbsideV2)
  const items = useMemo(() => [...branches, undefined], [branches])

  const choose = useCallback(
    (branch: BranchSummary) => {
      if (!branch.isOpen) tellClosed(t)
      else dispatch(selectPickupRestaurant(branch))
    },
    [dispatch, t],
  )

  return (
    <LetterLimit value={GROWTH}>
      <View style={[styles.panel, { paddingBottom: Math.max(bottom + 8, 20) }]}>
        <View style={styles.controls}>
          <BranchFilters branches={branches} />
          <ActionButton
            viewAllButton
            isRaised
            buttonText={t(isNewCurbside ? 'locationScreen.branches.search' : 'locationScreen.viewAll')}
            onPress={onViewAllConfirmPress}
          />
        </View>
        <CardCarousel
          items={items}
          getKey={branch => branch?.id ?? -1}
          renderItem={branch =>
            branch ? (
              <BranchRow branch={branch} orderFlow={orderFlow} onPress={choose} />
            ) : (
              <ViewAll onPress={onViewAllConfirmPress} />
            )
          }
          index={useSelector(getMarkerRestaurant)}
          onIndexChange={next => void dispatch(setMarkerRestaurant(next))}
          label={t('labels.restaurants')}
        />
      </View>
    </LetterLimit>
  )
}

function ViewAll({ onPress }: { onPress: () => void }) {
  const { t, isRTL } = useTranslateText()
  const styles = useBranchCarouselStyles()
  return (
    <Touchable onPress={onPress} style={styles.viewAll}>
      <View style={[styles.disc, { transform: [{ rotate: isRTL ? '90deg' : '270deg' }] }]}>
        <ArrowIcon />
      </View>
      <Text style={styles.viewAllText}>{t('locationScreen.viewAll')}</Text>
    </Touchable>
  )
}

const useBranchCarouselStyles = createPaletteStyles(palette => ({
  panel: { position: 'absolute', bottom: 0, start: 0, end: 0, gap: 12, pointerEvents: 'box-none' },
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 10,
    paddingHorizontal: 20,
    pointerEvents: 'box-none',
  },
  viewAll: {
    flexGrow: 1,
    minHeight: 160,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 10,
    backgroundColor: palette.white,
    boxShadow: `0 3px 6px ${palette.shadowBlack}`,
  },
  disc: {
    width: 50,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 25,
    backgroundColor: palette.white,
    boxShadow: `0 0 8px ${palette.shadowBlack}`,
  },
  viewAllText: { ...text.name, color: palette.deepRed },
}))
