import { useContext } from 'react'
import { View, type ColorValue, type StyleProp, type TextProps, type TextStyle } from 'react-native'
import { LocaleContext } from '../contexts/locale'
import { createPaletteStyles } from '../contexts/paletteStyles'
import { colors, themes } from '../theme/colors'
import { normalizeFontSize } from '../theme/fontSize'
import { text } from '../theme/text'
import { screenWidth } from '../utils/layoutSizes'
import { LetterLimit } from './letterLimit'
import { pageTitle } from './pageTitle'
import { PlainText } from './PlainText'

const baseText: StyleProp<TextStyle>[] = [text.caption]

/** The base of the texts on the screens. In Arabic it is drawn a little larger. */
export function Text({ style, ...props }: TextProps) {
  const { locale = '' } = useContext(LocaleContext)
  return <PlainText style={[normalizeFontSize(baseText.concat(style), locale), locale === 'ar' && joined]} {...props} />
}

/** Arabic letters hang together: phones would pull them apart. */
const joined = { letterSpacing: 0 }

type MemberProps = TextProps & {
  /** The ground that the text stands on. */
  theme?: string
  /** Takes the place of the theme's colour. */
  color?: ColorValue
}

type StyleName = keyof ReturnType<typeof useTextStyles>

/** A role of its own for a text: how it looks, and its colours on a dark and on a light ground. */
const createText = (own?: StyleName, dark?: StyleName, light?: StyleName) =>
  function Member({ style, theme, color, ...props }: MemberProps) {
    const styles = useTextStyles()
    const ground = theme === themes.dark ? dark : light
    return <Text style={[own && styles[own], color ? { color } : ground && styles[ground], style]} {...props} />
  }

export const SubHeader = createText('subHeader', 'darkThemeText', 'lightThemeText')
export const BodyText = createText('body', 'darkThemeText', 'lightThemeText')
export const ErrorText = createText(undefined, 'darkThemeText', 'errorLight')
export const SuccessText = createText(undefined, 'darkThemeText', 'successLight')
export const NavButtonText = createText('navText', 'darkThemeText', 'navTextLight')
export const ModalBodyText = createText('modalBody')
export const ModalButtonText = createText('modalButtonText')

const MidHeaderText = createText('midHeader', 'darkThemeText', 'lightThemeText')

/** How far the letters of a title may grow before its longest word breaks. */
const GROWTH = screenWidth / 170

export const MidHeader = (props: MemberProps) => (
  <View style={midHeaderContainer}>
    <MidHeaderText {...pageTitle} maxFontSizeMultiplier={Math.min(GROWTH, useContext(LetterLimit))} {...props} />
  </View>
)

const midHeaderContainer = { alignItems: 'center', marginTop: 20, marginBottom: 40 } as const

const useTextStyles = createPaletteStyles(palette => ({
  body: { fontSize: 14 },
  midHeader: text.title,
  subHeader: { ...text.medium, fontSize: 14, letterSpacing: 1 },
  navText: { fontSize: 16 },
  modalBody: { ...text.medium, fontSize: 20, textAlign: 'center', color: palette.black },
  modalButtonText: { ...text.medium, fontSize: 18, color: palette.deepBlue },
  darkThemeText: { color: palette.white },
  lightThemeText: { color: palette.cedar },
  // Small letters in the brand's own red are too faint on white. A failure stays red while the campaign is green.
  errorLight: { color: colors.deepRed },
  successLight: { color: palette.green },
  navTextLight: { color: palette.deepRed },
}))
