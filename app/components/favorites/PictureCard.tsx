import type { ReactNode } from 'react'
import { View } from 'react-native'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { Picture } from '../../platform/Picture'
import { text } from '../../theme/text'
import { LetterLimit } from '../letterLimit'
import { Text } from '../Text'
import { Touchable } from '../Touchable'

type Props = {
  name: string
  uri?: string
  onPress: () => void
  /** Behind the name. */
  end?: ReactNode
  /** Over the picture, and pressed with it. */
  tag?: ReactNode
  /** Controls of their own. */
  over?: ReactNode
}

/** A favourite on the home screen. */
export function PictureCard({ name, uri, onPress, end, tag, over }: Props) {
  const styles = usePictureCardStyles()
  return (
    // Larger ones would leave no room for the name, and push the menu out of the card.
    <LetterLimit value={1.4}>
      <View style={styles.card}>
        <Touchable onPress={onPress} style={styles.area}>
          <View style={styles.picture}>
            {!!uri && <Picture uri={uri} />}
            {tag}
          </View>
          <View style={styles.foot}>
            <Text numberOfLines={1} style={styles.name}>
              {name}
            </Text>
            {end}
          </View>
        </Touchable>
        {over}
      </View>
    </LetterLimit>
  )
}

export const CARD_HEIGHT = 152

const usePictureCardStyles = createPaletteStyles(palette => ({
  card: {
    width: 250,
    minHeight: CARD_HEIGHT,
    borderRadius: 2,
    backgroundColor: palette.white,
    boxShadow: `0 2px 2px ${palette.shadowBlack}`,
  },
  area: { flexGrow: 1 },
  picture: {
    flexGrow: 1,
    overflow: 'hidden',
    alignItems: 'flex-start',
    borderRadius: 2,
    backgroundColor: palette.almostWhite,
  },
  foot: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 32, paddingHorizontal: 8 },
  name: { ...text.body, ...text.medium, flex: 1, color: palette.maroon },
}))
