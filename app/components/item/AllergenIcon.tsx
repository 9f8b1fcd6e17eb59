import {
  CrustaceansIcon,
  EggIcon,
  FishIcon,
  GlutenIcon,
  MilkIcon,
  MustardIcon,
  SesameIcon,
  SoyIcon,
} from '../../icons/allergens'
import type { AllergenLabel } from '../../utils/allergens'

const drawings = { CrustaceansIcon, EggIcon, FishIcon, GlutenIcon, MilkIcon, MustardIcon, SesameIcon, SoyIcon }

export function AllergenIcon({ label, size = label.size }: { label: AllergenLabel; size?: number }) {
  const Icon = drawings[label.icon]
  return <Icon size={size} />
}
