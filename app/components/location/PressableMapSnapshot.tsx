import { StyleSheet, View } from 'react-native'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { EditIcon } from '../../icons/pens'
import { LocationPin } from '../../icons/places'
import { Picture } from '../../platform/Picture'
import { colors } from '../../theme/colors'
import { screenWidth } from '../../utils/layoutSizes'
import { Touchable } from '../Touchable'

type Props = {
  uri: string | undefined
  /** Leads to where the point is changed; without it the picture is only looked at. */
  onPress?: () => void
  /** Where the map's own picture has none. */
  shouldRenderLocationPin?: boolean
  /** Of the window's width. */
  height?: number
  /** 0 within a box that has corners of its own. */
  radius?: number
  testID?: string
}

/** The picture of a place, taken from the map. */
export function PressableMapSnapshot({
  uri,
  onPress,
  shouldRenderLocationPin = false,
  height = 0.52,
  radius = 6,
  testID,
}: Props) {
  const { t } = useTranslateText()
  const styles = useSnapshotStyles()
  const look = [styles.frame, { height: screenWidth * height, borderRadius: radius }]
  const content = (
    <>
      {!!uri && <Picture uri={uri} />}
      {shouldRenderLocationPin && (
        <View style={styles.pin}>
          <LocationPin />
        </View>
      )}
      {onPress && (
        <View style={styles.pen}>
          <EditIcon color={colors.white} size={22} style={null} />
        </View>
      )}
    </>
  )
  if (!onPress) return <View style={look}>{content}</View>
  return (
    <Touchable testID={testID} accessibilityLabel={t('labels.map')} onPress={onPress} style={look}>
      {content}
    </Touchable>
  )
}

const useSnapshotStyles = createPaletteStyles(palette => ({
  frame: { overflow: 'hidden', backgroundColor: palette.beige },
  pin: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  // White lines need a ground on a light map.
  pen: {
    position: 'absolute',
    end: 10,
    bottom: 10,
    width: 40,
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: palette.deepRed,
  },
}))
