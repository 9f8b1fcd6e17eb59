import { View } from 'react-native'
import { NationalDayTheme } from '../icons/nationalDay'
import { colors } from '../theme/colors'
import { screenWidth } from '../utils/layoutSizes'

const TILE = 59

/** The ornaments of the national day, as wide as their place, on white wherever they stand. */
export const NationalDayPattern = () => (
  <View aria-hidden style={row}>
    {Array.from({ length: Math.ceil(screenWidth / TILE) }, (_, place) => (
      <NationalDayTheme key={place} />
    ))}
  </View>
)

const row = { flexDirection: 'row', height: 14, overflow: 'hidden', backgroundColor: colors.white } as const
