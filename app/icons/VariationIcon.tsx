import { Image } from 'expo-image'

/** The picture of a choice, kept for as long as the server's headers allow. */
export const VariationIcon = ({ size, iconImage }: { size?: number; iconImage?: string }) => (
  <Image source={iconImage} style={{ width: size, height: size }} aria-hidden />
)
