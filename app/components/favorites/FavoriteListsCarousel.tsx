import type { ReactNode } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { FavoriteIcon, HomeMenuIcon, ViewAllIcon } from '../../icons/menu'
import { navigate } from '../../platform/navigation'
import { settings } from '../../platform/settings'
import { getAllProductsById } from '../../selectors/catalogue'
import { getHomeFavorites } from '../../selectors/favorites'
import { carouselComboPressed } from '../../state/analytics'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import type { MenuEntry } from '../../types/catalogue'
import type { FavoriteProductList } from '../../types/favorites'
import { CardRow } from '../CardRow'
import { Text } from '../Text'
import { Touchable } from '../Touchable'
import { WarmGradient } from '../WarmGradient'
import { CARD_HEIGHT, PictureCard } from './PictureCard'

/** Some of the customer's lists and of the ready-made combos, and the way to all of them. */
export function FavoriteListsCarousel() {
  const entries = useSelector(getHomeFavorites)
  return (
    <CardRow>
      {entries.map(entry =>
        'favoriteListProducts' in entry ? (
          <ListCard key={`list ${entry.id}`} list={entry} />
        ) : (
          <ComboCard key={`combo ${entry.product.id}`} combo={entry} />
        ),
      )}
      <ViewAll />
    </CardRow>
  )
}

function ListCard({ list: { id, name, favoriteListProducts } }: { list: FavoriteProductList }) {
  const { t } = useTranslateText()
  const products = useSelector(getAllProductsById)
  const [first] = favoriteListProducts
  return (
    <PictureCard
      name={name}
      uri={(first && products[first.productId]?.imageUrl) || settings.FAVORITE_LIST_DEFAULT_IMAGE}
      tag={<Tag icon={<FavoriteIcon size={12} state />} label={t('favoritesScreen.favorite')} />}
      onPress={() => navigate('FavoriteListDetails', { favoriteListId: id })}
    />
  )
}

function ComboCard({ combo: { product } }: { combo: MenuEntry }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const open = () => {
    navigate('Item', { productId: Number(product.id) })
    dispatch(carouselComboPressed())
  }
  return (
    <PictureCard
      name={product.name}
      uri={product.imageUrl || settings.FAVORITE_LIST_DEFAULT_IMAGE}
      tag={<Tag icon={<HomeMenuIcon size={12} fillColor={colors.white} />} label={t('favoritesScreen.combo')} />}
      onPress={open}
    />
  )
}

function Tag({ icon, label }: { icon: ReactNode; label: string }) {
  const styles = useCarouselStyles()
  return (
    <WarmGradient style={styles.tag}>
      {icon}
      <Text style={styles.tagText}>{label}</Text>
    </WarmGradient>
  )
}

function ViewAll() {
  const { t } = useTranslateText()
  const styles = useCarouselStyles()
  return (
    <Touchable onPress={() => navigate('FavoritesList')} style={styles.all}>
      <ViewAllIcon />
      <Text style={styles.allText}>{t('locationScreen.viewAll')}</Text>
    </Touchable>
  )
}

const useCarouselStyles = createPaletteStyles(palette => ({
  tag: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    minWidth: 65,
    minHeight: 20,
    margin: 5,
    paddingHorizontal: 6,
    borderRadius: 100,
  },
  tagText: { ...text.bold, fontSize: 10, color: palette.white },
  all: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 15,
    width: 89,
    minHeight: CARD_HEIGHT,
    borderWidth: 1.75,
    borderRadius: 2,
    borderColor: palette.tarvenRed50,
    backgroundColor: palette.white,
  },
  allText: { ...text.caption, ...text.medium, textAlign: 'center', color: palette.maroon },
}))
