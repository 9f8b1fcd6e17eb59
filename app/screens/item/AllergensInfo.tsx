import { View } from 'react-native'
import { AllergenNames } from '../../components/item/AllergenNames'
import { SectionHead } from '../../components/SectionHead'
import { useTranslateText } from '../../contexts/locale'
import type { Product } from '../../types/catalogue'
import { useAllergenData } from './facts'
import { InfoSign } from './InfoSign'

type Props = { product: Product; reff: (view: View | null) => void }

export function AllergensInfo({ product, reff }: Props) {
  const { t } = useTranslateText()
  const allergenData = useAllergenData(product)
  if (allergenData.length === 0) return null
  return (
    <View ref={reff} style={block}>
      <SectionHead icon={<InfoSign />} title={t('allergensPopup.allergensPopupTitle')} />
      <AllergenNames allergenData={allergenData} />
    </View>
  )
}

const block = { gap: 8 }
