import { View } from 'react-native'
import { SectionHead } from '../../components/SectionHead'
import { useTranslateText } from '../../contexts/locale'
import { DietaryFacts } from './DietaryFacts'
import { InfoSign } from './InfoSign'

export function DietaryInfoSection(facts: { burnTime: number; showSaltIcon: boolean }) {
  const { t } = useTranslateText()
  return (
    <View style={block}>
      <SectionHead icon={<InfoSign />} title={t('itemScreen.dietaryInformation')} />
      <DietaryFacts {...facts} />
    </View>
  )
}

const block = { gap: 8 }
