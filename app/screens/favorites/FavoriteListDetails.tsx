import type { StackScreenProps } from '@react-navigation/stack'
import { useEffect, useState } from 'react'
import { ScrollView, View } from 'react-native'
import { SafeAreaView } from 'react-native-safe-area-context'
import { useDispatch, useSelector } from 'react-redux'
import { BottomBar } from '../../components/BottomBar'
import { BottomButton } from '../../components/BottomButton'
import { EmptyNote } from '../../components/EmptyNote'
import { ListNameSheet } from '../../components/favorites/ListNameSheet'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { CloseButton } from '../../components/HeaderButtons'
import { Allergens, AllergensPopup } from '../../components/item/Allergens'
import { NutritionFacts } from '../../components/item/NutritionFacts'
import { pageTitle } from '../../components/pageTitle'
import { Text } from '../../components/Text'
import { getReach, Touchable } from '../../components/Touchable'
import { useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCountryPrice } from '../../hooks/useCountryPrice'
import { useErrorHandler } from '../../hooks/useErrorHandler'
import { useLeadingPress } from '../../hooks/useLeadingPress'
import { EditPenIcon } from '../../icons/pens'
import { goBack } from '../../platform/navigation'
import { Picture } from '../../platform/Picture'
import { errorsSelector } from '../../selectors/errors'
import {
  getCombinedAllergens,
  getFavoriteListNutritionalInfo,
  getFavoriteLists,
  getFavoriteTotalCalories,
  getIfAllItemsUnavailable,
  getListPicture,
  getTotalPricesForFavorites,
} from '../../selectors/favorites'
import { favoriteListAddedToBasketFromDetails } from '../../state/analytics'
import {
  doLoadFavoriteListToBasket,
  initialiseCurrentListProducts,
  refreshCurrentListProducts,
  setFavoriteListsAsync,
  updateFavoriteListAsync,
  updateFavoriteListProductQuantityAsync,
} from '../../state/favorites'
import type { RootState } from '../../state/rootReducer'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import type { FavoriteProductList } from '../../types/favorites'
import type { RootRoutes } from '../../types/routes'
import { getAllergenLabels } from '../../utils/allergens'
import { FavoriteDetailsListItem } from './FavoriteDetailsListItem'

export function FavoriteListDetails({ route }: StackScreenProps<RootRoutes, 'FavoriteListDetails'>) {
  const styles = useDetailsStyles()
  const list = useSelector(getFavoriteLists).find(({ id }) => id === route.params.favoriteListId)
  return (
    <SafeAreaView edges={edges} style={styles.screen}>
      {/* The cross stands over the picture, and still below the phone's own signs. */}
      <View style={styles.page}>{list ? <FavoriteCardItem item={list} /> : <Cross onPress={goBack} />}</View>
    </SafeAreaView>
  )
}

const edges = ['top', 'left', 'right'] as const

/** Quantities that are changed here count at once. They are saved by the cross and by the way into the basket. */
function FavoriteCardItem({ item }: { item: FavoriteProductList }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const { id, favoriteListProducts } = item
  const [selectedId, setSelectedId] = useState(0)
  const isNothingSold = useSelector((state: RootState) => getIfAllItemsUnavailable(state, { favoriteListId: id }))
  useErrorHandler(useSelector(errorsSelector)?.errors, undefined, t('favoritesScreen.errorTitle'))
  useEffect(() => void dispatch(initialiseCurrentListProducts(id)), [dispatch, id])
  useEffect(() => void dispatch(refreshCurrentListProducts(id)), [dispatch, id, item])
  useEffect(() => void dispatch(setFavoriteListsAsync()), [dispatch, favoriteListProducts])

  const close = useLeadingPress(() => {
    dispatch(updateFavoriteListProductQuantityAsync())
    goBack()
  })
  const addToBasket = useLeadingPress(() => {
    dispatch(updateFavoriteListProductQuantityAsync())
    dispatch(doLoadFavoriteListToBasket(item))
    dispatch(favoriteListAddedToBasketFromDetails())
  })

  return (
    <>
      <Cross onPress={close} />
      <ScrollView keyboardShouldPersistTaps="handled" style={scroll} contentContainerStyle={content}>
        <Head list={item} />
        {favoriteListProducts.length === 0 && <EmptyNote text={t('favoritesScreen.textMessageCombo')} />}
        {favoriteListProducts.map(entry => (
          <FavoriteDetailsListItem
            key={entry.id}
            item={entry}
            isSelected={entry.id === selectedId}
            onSelect={() => setSelectedId(entry.id)}
          />
        ))}
        <Nutrition list={item} />
      </ScrollView>
      <BottomBar>
        <BottomButton buttonText={t('favoritesScreen.addToBasket')} disabled={isNothingSold} onPress={addToBasket} />
      </BottomBar>
    </>
  )
}

/** Over the picture, and still the first thing that is read. */
function Cross({ onPress }: { onPress: () => void }) {
  const styles = useDetailsStyles()
  return (
    <View style={styles.cross}>
      <CloseButton onPress={onPress} fillColor={colors.deepRed} />
    </View>
  )
}

function Head({ list }: { list: FavoriteProductList }) {
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const styles = useDetailsStyles()
  const { id, name } = list
  const picture = useSelector((state: RootState) => getListPicture(state, list))
  const total = useSelector((state: RootState) => getTotalPricesForFavorites(state)[id] ?? 0)
  const money = useCountryPrice(total, locale)
  const allergens = getAllergenLabels(useSelector((state: RootState) => getCombinedAllergens(state, list)))
  const [open, setOpen] = useState<'name' | 'allergens'>()
  const close = () => setOpen(undefined)
  return (
    <>
      <View style={styles.picture}>
        <Picture uri={picture} />
      </View>
      <View style={styles.head}>
        <View style={styles.title}>
          <Text {...pageTitle} style={styles.name}>
            {name}
          </Text>
          <Touchable
            accessibilityLabel={t('homeScreen.modal.editFavorite')}
            pressedLook="faded"
            reach={getReach(PEN)}
            onPress={() => setOpen('name')}
          >
            <EditPenIcon color={colors.maroon} />
          </Touchable>
        </View>
        {total > 0 && <FormattedMoneyText formattedTotal={money} currencySymbolFontSize={15} style={styles.total} />}
      </View>
      {allergens.length > 0 && <Allergens allergenData={allergens} onPress={() => setOpen('allergens')} />}
      {open === 'allergens' && <AllergensPopup allergenData={allergens} onClose={close} />}
      {open === 'name' && (
        <ListNameSheet
          title={t('homeScreen.modal.editFavorite')}
          label={t('homeScreen.modal.renameFavoriteList')}
          buttonText={t('homeScreen.modal.confirm')}
          name={name}
          maxLength={25}
          closeModal={close}
          onBackPress={close}
          onSubmit={newName => dispatch(updateFavoriteListAsync(id, newName))}
        />
      )}
    </>
  )
}

const PEN = 14

function Nutrition({ list }: { list: FavoriteProductList }) {
  const { t } = useTranslateText()
  const calories = useSelector((state: RootState) => getFavoriteTotalCalories(state, list))
  const rows = useSelector((state: RootState) => getFavoriteListNutritionalInfo(state, list))
  if (calories <= 0) return null
  return <NutritionFacts calories={calories} unit={t('itemScreen.kCalories')} nutritionalInfo={rows} />
}

const scroll = { flex: 1 }
const content = { gap: 12, paddingBottom: 24, paddingHorizontal: 10 }

const useDetailsStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  page: { flex: 1 },
  cross: {
    position: 'absolute',
    zIndex: 1,
    top: 10,
    start: 10,
    borderRadius: 100,
    backgroundColor: palette.white,
    // Else what scrolls below it would look cut.
    boxShadow: `0 2px 6px ${palette.shadowBlack}`,
  },
  picture: { height: 225, marginHorizontal: -10, backgroundColor: palette.almostWhite },
  head: {
    flexDirection: 'row',
    // The total goes below a long name.
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    columnGap: 10,
    minHeight: 60,
    borderBottomWidth: 1,
    borderBottomColor: palette.dullWhite,
  },
  title: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: 10 },
  // A word without an end breaks; else it pushes the pen out of the page.
  name: { ...text.headline, flexShrink: 1, minWidth: 0, fontSize: 22, color: palette.maroon },
  total: { ...text.name, marginStart: 'auto', fontSize: 17, color: palette.deepRed },
}))
