import type { StackScreenProps } from '@react-navigation/stack'
import { useContext, useEffect, useState } from 'react'
import { RefreshControl, ScrollView, StyleSheet, View } from 'react-native'
import { useDispatch, useSelector } from 'react-redux'
import { useDeleteSavedCardMutation, useFetchAllCardsQuery } from '../../../api/cards'
import { HttpFailure } from '../../../api/http'
import { BottomBar } from '../../../components/BottomBar'
import { BeigeBottomButton, BottomButton } from '../../../components/BottomButton'
import { Notice } from '../../../components/Notice'
import { pageTitle } from '../../../components/pageTitle'
import { RetryFetch } from '../../../components/RetryFetch'
import { SectionHead } from '../../../components/SectionHead'
import { Spinner } from '../../../components/Spinner'
import { Text } from '../../../components/Text'
import { InternetContext } from '../../../contexts/internet'
import { useTranslateText } from '../../../contexts/locale'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { useCustomBack } from '../../../hooks/useBackTo'
import { useChoice } from '../../../hooks/useChoice'
import { useErrorHandler } from '../../../hooks/useErrorHandler'
import { useQuestion } from '../../../hooks/useQuestion'
import { WarningIcon } from '../../../icons/notices'
import { navigate } from '../../../platform/navigation'
import { isCardSavedViaHyperPay, isPaymentGatewayLoading, showAddCardButton } from '../../../selectors/checkout'
import { analyticsPaymentAddCard } from '../../../state/analytics'
import { fetchDataForPaymentScreen } from '../../../state/checkout'
import { text } from '../../../theme/text'
import type { PaymentCard } from '../../../types/checkout'
import type { RootRoutes } from '../../../types/routes'
import { getFailureTexts } from '../../../utils/failures'
import { CardGrid } from './CardGrid'
import { NewCard, tileSize } from './cardTiles'

const none: PaymentCard[] = []

/** The stored cards, to look at, delete or add to. */
export function Cards({ route }: StackScreenProps<RootRoutes, 'Cards'>) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const styles = useCardsStyles()
  const { isConnected } = useContext(InternetContext)
  const { data: cards = none, error, isLoading, isRefetching, refetch } = useFetchAllCardsQuery()
  const { mutate: deleteCard, isPending: isDeleting, error: refusal } = useDeleteSavedCardMutation()
  const isAsking = useSelector(isPaymentGatewayLoading)
  const canAdd = useSelector(showAddCardButton)
  const isEmptied = useSelector(isCardSavedViaHyperPay) && !isAsking && !isLoading && !error && cards.length === 0
  const ask = useQuestion()
  useCustomBack(route)
  useTellFailure(error ?? refusal)
  useEffect(() => void dispatch(fetchDataForPaymentScreen()), [dispatch])

  // Only what the customer pulls: an iPhone would push the page down after each deletion.
  const [isPulled, setIsPulled] = useState(false)
  const [selected, select] = useChoice(cards)
  const last4 = selected?.cardNumber.slice(-4)

  async function confirmDeletion(id: number) {
    const answer = await ask({
      title: t('cardsScreen.deleteCardAlertTitle'),
      message: t('cardsScreen.deleteCardAlertText', { last4 }),
      buttons: [
        { text: t('cardsScreen.cancelModalOption'), style: 'cancel' },
        { text: t('cardsScreen.deleteModalOption'), style: 'destructive' },
      ],
    })
    if (answer === 1) deleteCard(id)
  }

  async function refresh() {
    setIsPulled(true)
    await refetch()
    setIsPulled(false)
  }

  function addCard() {
    dispatch(analyticsPaymentAddCard())
    navigate('AddCard')
  }

  return (
    <View style={styles.screen}>
      <ScrollView
        contentContainerStyle={styles.content}
        refreshControl={<RefreshControl refreshing={isPulled} onRefresh={() => void refresh()} />}
      >
        <Text {...pageTitle} style={styles.title}>
          {t('profileScreen.payments')}
        </Text>
        <SectionHead title={t('cardsScreen.savedCards')} />
        {error && cards.length === 0 && <RetryFetch isInset onRetry={() => void refetch()} isLoading={isRefetching} />}
        {isEmptied && (
          <Notice icon={<WarningIcon />}>
            <Text style={styles.noticeTitle}>{t('cardsScreen.hyperPayMessageTitle')}</Text>
            <Text style={styles.notice}>{t('cardsScreen.hyperPayMessageBody')}</Text>
          </Notice>
        )}
        <CardGrid cards={cards} selectedCard={selected} onSelect={select} disabled={isDeleting}>
          {isLoading ? null : isAsking ? (
            <Spinner theme="dark" styles={{ container: styles.pendingTile }} />
          ) : (
            canAdd && <NewCard buttonText="cardsScreen.addCard" onPress={addCard} disabled={isDeleting} />
          )}
        </CardGrid>
      </ScrollView>
      {selected && (
        <BottomBar>
          <BeigeBottomButton
            buttonText={t('cardsScreen.deleteCard', { last4 })}
            disabled={isDeleting || !isConnected}
            onPress={() => void confirmDeletion(selected.id)}
          />
        </BottomBar>
      )}
      {isEmptied && (
        <BottomBar>
          <BottomButton buttonText={t('cardsScreen.createOrder')} onPress={() => navigate('Home')} />
        </BottomBar>
      )}
      {(isLoading || isDeleting) && (
        <View style={[styles.cover, isDeleting && styles.veil]}>
          <Spinner size="large" theme="dark" />
        </View>
      )}
    </View>
  )
}

/** The server's own words, if it has said any. */
function useTellFailure(failure: Error | null) {
  const { t } = useTranslateText()
  const [reason] = getFailureTexts(failure instanceof HttpFailure ? failure.response.data : undefined)
  useErrorHandler(
    failure ? (reason ?? t('generalErrors.somethingWentWrong')) : undefined,
    undefined,
    t('cardsScreen.errorTitle'),
  )
}

const useCardsStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { gap: 16, paddingHorizontal: 20, paddingBottom: 24 },
  title: { ...text.title, paddingVertical: 20, color: palette.maroon },
  noticeTitle: { ...text.body, ...text.medium, color: palette.maroon },
  notice: { ...text.body, color: palette.maroon },
  pendingTile: { ...tileSize, justifyContent: 'center' },
  cover: { ...StyleSheet.absoluteFill, justifyContent: 'center' },
  veil: { backgroundColor: palette.white70 },
}))
