import { View } from 'react-native'
import { Picture } from '../platform/Picture'

/** The picture of a choice. */
export const VariationIcon = ({ size, iconImage }: { size?: number; iconImage?: string }) => (
  <View style={{ width: size, height: size }}>{!!iconImage && <Picture uri={iconImage} />}</View>
)
