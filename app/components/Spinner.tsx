import { ActivityIndicator, View, type ColorValue, type StyleProp, type ViewStyle } from 'react-native'
import { useColors } from '../contexts/colors'
import { useTranslateText } from '../contexts/locale'

export type SpinnerTheme = 'light' | 'dark'

type Props = {
  /** "large" where a whole screen loads. */
  size?: 'small' | 'large'
  /** A white spinner is "light": it stands on red. */
  theme?: SpinnerTheme
  /** In place of the theme's. */
  color?: ColorValue
  styles?: { container?: StyleProp<ViewStyle> }
  testID?: string
}

export function Spinner({ size = 'small', theme = 'light', color, styles, testID }: Props) {
  const { t } = useTranslateText()
  const { white, black50 } = useColors()
  return (
    <View testID={testID} style={styles?.container}>
      <ActivityIndicator
        accessibilityLabel={t('labels.loading')}
        size={size}
        color={color ?? (theme === 'light' ? white : black50)}
        style={centred}
      />
    </View>
  )
}

const centred = { alignSelf: 'center' } as const
