import { View } from 'react-native'
import { useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { HomeFavoriteIcon } from '../../icons/menu'
import { showFavoriteListsInHomeScreen, showFavoriteOrdersInHomeScreen } from '../../selectors/favorites'
import { SectionHead } from '../SectionHead'
import { FavoriteListsCarousel } from './FavoriteListsCarousel'
import { FavoriteOrderCarousel } from './FavoriteOrderCarousel'

/** The ways back to what the customer has chosen before. */
export function FavoriteOrdersSection() {
  const { t } = useTranslateText()
  const hasOrders = useSelector(showFavoriteOrdersInHomeScreen)
  const hasLists = useSelector(showFavoriteListsInHomeScreen)
  return (
    <View style={section}>
      <SectionHead
        icon={<HomeFavoriteIcon size={30} fillHeart />}
        title={t('homeScreen.favoriteOrders')}
        style={head}
      />
      {hasOrders && <FavoriteOrderCarousel />}
      {hasLists && <FavoriteListsCarousel />}
    </View>
  )
}

const section = { gap: 8, paddingTop: 8 }
const head = { paddingHorizontal: 5 }
