import type { ReactElement } from 'react'
import { View } from 'react-native'
import { OptionButton } from '../../../components/OptionButton'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { CompassIcon, LocationHomeIcon, SuitcaseIcon } from '../../../icons/places'
import { locationKinds, LocationNameDefault, type LocationKind } from '../../../utils/savedLocations'

const icons: Record<LocationKind, (color: string) => ReactElement> = {
  Home: color => <LocationHomeIcon color={color} width={19} height={16} />,
  Work: color => <SuitcaseIcon fillColor={color} size={16} />,
  Other: color => <CompassIcon fillColor={color} size={16} />,
}

type Props = { kind: LocationKind; onChoose: (kind: LocationKind) => void }

/** Home, work, or a name of the customer's own. */
export function KindPicker({ kind, onChoose }: Props) {
  const { t } = useTranslateText()
  const { white, deepRed } = useColors()
  return (
    <View accessibilityRole="radiogroup" style={row}>
      {locationKinds.map(option => {
        const label = t(`savedLocation.${LocationNameDefault[option]}`)
        return (
          <OptionButton
            key={option}
            testID={`locationDefault-${label}`}
            label={label}
            icon={icons[option](option === kind ? white : deepRed)}
            isSelected={option === kind}
            onPress={() => onChoose(option)}
          />
        )
      })}
    </View>
  )
}

const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 28 } as const
