/*
 * Fetches one product by its id and prints the raw answer as JSON text, with a spinner while it
 * loads and a retry block when the request fails.
 */
import { ScrollView } from 'react-native'
import { useFetchProductQuery } from '../../api/products'
import { RetryFetch } from '../../components/RetryFetch'
import { Spinner } from '../../components/Spinner'
import { Text } from '../../components/Text'
import { createPaletteStyles } from '../../contexts/paletteStyles'

/** A product as the server tells it for the branch. So far only for trying the new request. */
export function ServedItem({ id }: { id: number }) {
  // The three states are checked separately, not as alternatives, so data already at hand can stay
  // on the page beside an error. The retry block shows its progress by isFetching, while the
  // spinner goes by isLoading.
  const { data, isError, isLoading, isFetching, refetch } = useFetchProductQuery(id)
  const styles = useServedItemStyles()
  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content}>
      {isError && <RetryFetch isInset onRetry={() => void refetch()} isLoading={isFetching} />}
      {isLoading && <Spinner testID="loader" size="large" theme="dark" />}
      {data && (
        <>
          <Text style={styles.text}>Item Screen V2</Text>
          <Text style={styles.text}>{JSON.stringify(data)}</Text>
        </>
      )}
    </ScrollView>
  )
}

/**
 * With flexGrow the content fills at least the screen, so a spinner or a short answer is centred,
 * and a long answer can still grow and scroll.
 */
const useServedItemStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { flexGrow: 1, justifyContent: 'center', padding: 20 },
  text: { fontSize: 14, textAlign: 'center', color: palette.maroon },
}))
