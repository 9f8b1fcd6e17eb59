import { useState } from 'react'
import { View } from 'react-native'
import { FilterButtons } from '../../../components/FilterButtons'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import type { ProductComboSection } from '../../../types/catalogue'

type Props = { sections: ProductComboSection[]; onSectionPress: (sectionId: number) => void }

/** How far the bar reaches over the space that each section begins with. */
export const NAV_BAR_OVERLAP = 18

/** The steps of a combo. Four and more scroll sideways. */
export function NavBarCombo({ sections, onSectionPress }: Props) {
  const styles = useNavBarStyles()
  const [active, setActive] = useState(String(sections[0]?.id))
  const press = (category: string) => {
    setActive(category)
    onSectionPress(Number(category))
  }
  return (
    <View testID="nav-bar-combo" style={styles.bar}>
      <FilterButtons
        isSpread={sections.length < 4}
        label={sections.map(({ name }) => name).join(', ')}
        filters={sections.map(({ id, name }) => ({ category: String(id), name: { en: name, ar: name } }))}
        getName={({ name }) => name?.en ?? ''}
        selectedCategory={active}
        onPress={press}
      />
    </View>
  )
}

const useNavBarStyles = createPaletteStyles(palette => ({
  bar: { borderBottomWidth: 1, borderBottomColor: palette.dullWhite, backgroundColor: palette.white },
}))
