import { View } from 'react-native'
import { OptionButton } from '../../../components/OptionButton'
import { useColors } from '../../../contexts/colors'
import { useTranslateText } from '../../../contexts/locale'
import { CompassIcon, LocationHomeIcon, SuitcaseIcon } from '../../../icons/places'
import { locationKinds, LocationNameDefault, type LocationKind } from '../../../utils/savedLocations'

type Props = { kind: LocationKind; onChoose: (kind: LocationKind) => void }

/** Home, work, or a name of the customer's own. */
export function KindPicker({ kind, onChoose }: Props) {
  const { t } = useTranslateText()
  return (
    <View accessibilityRole="radiogroup" style={row}>
      {locationKinds.map(option => {
        const label = t(`savedLocation.${LocationNameDefault[option]}`)
        return (
          <OptionButton
            key={option}
            testID={`locationDefault-${label}`}
            label={label}
            icon={<KindIcon kind={option} isChosen={option === kind} />}
            isSelected={option === kind}
            onPress={() => onChoose(option)}
          />
        )
      })}
    </View>
  )
}

function KindIcon({ kind, isChosen }: { kind: LocationKind; isChosen: boolean }) {
  const { white, deepRed } = useColors()
  const color = isChosen ? white : deepRed
  if (kind === 'Home') return <LocationHomeIcon color={color} width={19} height={16} />
  return kind === 'Work' ? <SuitcaseIcon fillColor={color} size={16} /> : <CompassIcon fillColor={color} size={16} />
}

const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 28 } as const
