import { useIsFetching } from '@tanstack/react-query'
import { useEffect, useState } from 'react'
import { FlatList, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { EmptyNote } from '../../components/EmptyNote'
import { ListFacts } from '../../components/favorites/ListFacts'
import { OptionButton } from '../../components/OptionButton'
import { OutlineButton } from '../../components/OutlineButton'
import { PictureRow } from '../../components/PictureRow'
import { RetryFetch } from '../../components/RetryFetch'
import { Spinner } from '../../components/Spinner'
import { SpokenTitle } from '../../components/SpokenTitle'
import { SwipeRow } from '../../components/SwipeRow'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useErrorHandler } from '../../hooks/useErrorHandler'
import { useHasLargeLetters } from '../../hooks/useHasLargeLetters'
import { useLeadingPress } from '../../hooks/useLeadingPress'
import { navigate } from '../../platform/navigation'
import { settings } from '../../platform/settings'
import { getChosenCountry } from '../../selectors/countries'
import { errorsSelector } from '../../selectors/errors'
import { getFavoriteLists, getListPicture, getTotalPricesForFavorites } from '../../selectors/favorites'
import { getComboProducts } from '../../selectors/menus'
import { favoriteListAddedToBasketFromViewAll, viewAllComboPressed } from '../../state/analytics'
import { deleteFavoriteListsAsync, doLoadFavoriteListToBasket, setFavoriteListsAsync } from '../../state/favorites'
import type { RootState } from '../../state/rootReducer'
import type { MenuEntry } from '../../types/catalogue'
import type { FavoriteProductList } from '../../types/favorites'
import { PAGE_FOOT } from '../../utils/layoutSizes'

const ROW = 80

/** All lists of the customer, and beside them all ready-made combos. */
export function FavoritesList() {
  const { t } = useTranslateText()
  const styles = useFavoritesListStyles()
  const hasCombos = useSelector(getChosenCountry)?.hasReadyCombos !== false
  const [tab, setTab] = useState<'favorite' | 'combo'>('favorite')
  return (
    <View style={styles.screen}>
      <SpokenTitle>{t('homeScreen.modal.favoriteOrderList')}</SpokenTitle>
      {hasCombos && (
        <View role="radiogroup" aria-label={t('homeScreen.modal.favoriteOrderList')} style={styles.tabs}>
          <OptionButton
            label={t('favoritesScreen.favorite')}
            isSelected={tab === 'favorite'}
            onPress={() => setTab('favorite')}
          />
          <OptionButton
            label={t('favoritesScreen.combos')}
            isSelected={tab === 'combo'}
            onPress={() => setTab('combo')}
          />
        </View>
      )}
      {tab === 'favorite' || !hasCombos ? <Lists /> : <Combos />}
    </View>
  )
}

function Lists() {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useFavoritesListStyles()
  const lists = useSelector(getFavoriteLists)
  const isLoading = useIsFetching({ queryKey: ['favoriteLists'] }) > 0
  const errors = useSelector(errorsSelector)?.errors
  const [hasFailed, setHasFailed] = useState(false)
  if (errors?.length && lists.length === 0 && !hasFailed) setHasFailed(true)
  useErrorHandler(errors, undefined, t('favoritesScreen.errorTitle'))
  useEffect(() => void dispatch(setFavoriteListsAsync()), [dispatch])

  const retry = () => {
    setHasFailed(false)
    dispatch(setFavoriteListsAsync())
  }
  // Lists that couldn't be read may still be there.
  const note = hasFailed ? (
    <RetryFetch isInset onRetry={retry} isLoading={isLoading} />
  ) : (
    <EmptyNote text={t('favoritesScreen.textMessageFavorite')} />
  )
  return (
    <FlatList
      contentContainerStyle={styles.rows}
      data={lists}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => <ListRow list={item} />}
      ListEmptyComponent={isLoading ? <Spinner size="large" theme="dark" /> : note}
    />
  )
}

function ListRow({ list }: { list: FavoriteProductList }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { id, name, favoriteListProducts } = list
  const total = useSelector((state: RootState) => getTotalPricesForFavorites(state)[id] ?? 0)
  const picture = useSelector((state: RootState) => getListPicture(state, list))
  const hasLargeLetters = useHasLargeLetters()
  const addToBasket = useLeadingPress(() => {
    dispatch(doLoadFavoriteListToBasket(list))
    dispatch(favoriteListAddedToBasketFromViewAll())
  })
  return (
    <SwipeRow deleteText={t('checkoutScreen.deleteButton')} onDelete={() => dispatch(deleteFavoriteListsAsync(id))}>
      <PictureRow
        enableGestureTouch
        height={ROW}
        title={name}
        text={<ListFacts isSmall count={favoriteListProducts.length} total={total} />}
        uri={picture}
        onPress={() => navigate('FavoriteListDetails', { favoriteListId: id })}
        end={
          <OutlineButton
            isSmall
            label={t('favoritesScreen.addToBasket')}
            accessibilityLabel={`${t('favoritesScreen.addToBasket')}, ${name}`}
            disabled={favoriteListProducts.length === 0}
            onPress={addToBasket}
            style={!hasLargeLetters && besideWords}
          />
        }
      />
    </SwipeRow>
  )
}

const besideWords = { width: 96 }

function Combos() {
  const { t } = useTranslateText()
  const styles = useFavoritesListStyles()
  const combos = useSelector(getComboProducts)
  return (
    <FlatList
      contentContainerStyle={styles.rows}
      data={combos}
      keyExtractor={({ product }) => String(product.id)}
      renderItem={({ item }) => <ComboRow combo={item} />}
      ListEmptyComponent={<EmptyNote text={t('favoritesScreen.textMessageCombo')} />}
    />
  )
}

function ComboRow({ combo: { product } }: { combo: MenuEntry }) {
  const dispatch = useDispatch()
  const open = () => {
    navigate('Item', { productId: Number(product.id) })
    dispatch(viewAllComboPressed())
  }
  return (
    <PictureRow
      height={ROW}
      title={product.name}
      text={<ListFacts isSmall count={product.totalRequiredSections || 0} total={product.price} />}
      uri={product.imageUrl || settings.FAVORITE_LIST_DEFAULT_IMAGE}
      onPress={open}
    />
  )
}

const useFavoritesListStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  tabs: { flexDirection: 'row', justifyContent: 'center', gap: 12, paddingVertical: 16 },
  rows: { gap: 8, paddingHorizontal: 20, paddingBottom: PAGE_FOOT },
}))
