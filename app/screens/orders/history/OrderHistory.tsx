import { FlatList, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { hasReadFailed, useFetchNonProcessingOrdersQuery } from '../../../api/orders'
import { EmptyNote } from '../../../components/EmptyNote'
import { LetterLimit } from '../../../components/letterLimit'
import { RetryFetch } from '../../../components/RetryFetch'
import { Spinner } from '../../../components/Spinner'
import { MidHeader } from '../../../components/Text'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import type { PlacedOrder } from '../../../types/orders'
import { OrderHistoryCard } from './OrderHistoryCard'

const renderCard = ({ item }: { item: PlacedOrder }) => (
  // Two stand beside one another: "ORDER" would break.
  <LetterLimit value={1.4}>
    <OrderHistoryCard order={item} />
  </LetterLimit>
)

/** All orders of the customer, the newest first. */
export function OrderHistory() {
  const { t } = useTranslateText()
  const { bottom } = useSafeAreaInsets()
  const styles = useHistoryStyles()
  const query = useFetchNonProcessingOrdersQuery()
  const { data, isFetching, isFetchingNextPage, fetchNextPage, refetch } = query

  const title = <MidHeader>{t('orderHistoryScreen.orderHistory')}</MidHeader>
  if (!data && hasReadFailed(query))
    return (
      <View style={styles.screen}>
        {title}
        <RetryFetch onRetry={() => void refetch()} isLoading={isFetching} />
      </View>
    )
  return (
    <FlatList
      style={styles.screen}
      contentContainerStyle={[styles.content, { paddingBottom: bottom }]}
      ListHeaderComponent={title}
      data={data}
      numColumns={2}
      keyExtractor={({ id }) => String(id)}
      renderItem={renderCard}
      onEndReached={() => {
        if (data) void fetchNextPage({ cancelRefetch: false })
      }}
      ListEmptyComponent={
        data && (
          <View style={styles.empty}>
            <EmptyNote text={t('orderHistoryScreen.noRecentOrders')} />
          </View>
        )
      }
      // It keeps its height: a list that grows has a new end, and would ask for empty pages for ever.
      ListFooterComponent={
        <View style={styles.foot}>{(!data || isFetchingNextPage) && <Spinner size="large" theme="dark" />}</View>
      }
    />
  )
}

const useHistoryStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { paddingHorizontal: 15 },
  empty: { marginHorizontal: -15, borderTopWidth: 1, borderTopColor: palette.dullWhite },
  foot: { height: 80, justifyContent: 'center' },
}))
