import type { ReactNode } from 'react'
import { View, type StyleProp, type ViewStyle } from 'react-native'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { useHasLargeLetters } from '../hooks/useHasLargeLetters'
import { Picture } from '../platform/Picture'
import { text as textRoles } from '../theme/text'
import { screenWidth } from '../utils/layoutSizes'
import { useRowControl } from './SwipeRow'
import { Text } from './Text'
import { Touchable, type TouchableProps } from './Touchable'

type Props = Omit<TouchableProps, 'children' | 'style'> & {
  title: string
  text?: ReactNode
  uri?: string
  /** Stands over the picture. */
  overPicture?: ReactNode
  end?: ReactNode
  /** A drawing at the end that is pressed with the rest. */
  sign?: ReactNode
  height?: number
  isSelected?: boolean
  style?: StyleProp<ViewStyle>
}

/** On a narrow phone, and in large letters, the words need the room more than the picture does. */
const NARROW = 60

/** A dish in a list: its picture, its name, and at the end what can be done with it. */
export function PictureRow({
  title,
  text,
  uri,
  overPicture,
  end,
  sign,
  height = 65,
  isSelected = false,
  style,
  ...touch
}: Props) {
  const styles = usePictureRowStyles()
  const control = useRowControl(touch.onPress)
  const isLarge = useHasLargeLetters()
  const isTight = screenWidth < 360 || isLarge
  const content = (
    <>
      <View style={[styles.picture, { width: isTight ? Math.min(height, NARROW) : height }]}>
        {!!uri && <Picture uri={uri} />}
        {overPicture}
      </View>
      <View style={styles.words}>
        <Text numberOfLines={isTight ? 3 : 2} style={[styles.title, isSelected && textRoles.bold]}>
          {title}
        </Text>
        {typeof text === 'string' ? <Text style={styles.text}>{text}</Text> : text}
      </View>
      {sign && <View style={styles.end}>{sign}</View>}
    </>
  )
  // The control at the end stands beside the pressed area: screen readers find no button within a button.
  return (
    <View style={[styles.row, isLarge && styles.column, { minHeight: height }, isSelected && styles.selected, style]}>
      {touch.onPress ? (
        <Touchable style={[styles.area, touch.disabled && styles.disabled]} {...touch} {...control}>
          {content}
        </Touchable>
      ) : (
        <View style={styles.area}>{content}</View>
      )}
      {end && <View style={[styles.end, isLarge && styles.endBelow]}>{end}</View>}
      {isSelected && <View style={styles.corner} />}
    </View>
  )
}

const CORNER = 20 * Math.SQRT2

const usePictureRowStyles = createPaletteStyles(palette => ({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    overflow: 'hidden',
    borderWidth: 1,
    borderRadius: 3,
    borderColor: palette.dullWhite,
    backgroundColor: palette.white,
  },
  // Beside the control at the end long words would break.
  column: { flexDirection: 'column' },
  selected: { borderColor: palette.deepRed, backgroundColor: palette.tarvenRed03 },
  disabled: { opacity: 0.5 },
  area: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: 12 },
  picture: { alignSelf: 'stretch', overflow: 'hidden', backgroundColor: palette.almostWhite },
  words: { flex: 1, gap: 4, paddingVertical: 8, paddingEnd: 12 },
  title: { ...textRoles.name, lineHeight: 22, color: palette.maroon },
  text: { ...textRoles.body, color: palette.secondaryText },
  end: { paddingEnd: 12 },
  endBelow: { alignSelf: 'flex-end', paddingBottom: 12 },
  // Half of it looks into the row: a triangle with sides of 20.
  corner: {
    position: 'absolute',
    bottom: -CORNER / 2,
    end: -CORNER / 2,
    width: CORNER,
    height: CORNER,
    backgroundColor: palette.deepRed,
    pointerEvents: 'none',
    transform: [{ rotate: '45deg' }],
  },
}))
