import { useContext, type ReactNode } from 'react'
import { View } from 'react-native'
import { BottomBar } from '../../../components/BottomBar'
import { BottomButton, type BottomButtonProps } from '../../../components/BottomButton'
import { SpokenTitle } from '../../../components/SpokenTitle'
import { TextMessageBox } from '../../../components/TextMessageBox'
import { InternetContext } from '../../../contexts/internet'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { FormWithBar } from '../../../platform/keyboard'
import type { NewCard } from '../../../types/checkout'
import { InternetBoundary } from '../InternetBoundary'
import { CardFields } from './CardFields'
import { CreditCardPreview } from './CreditCardPreview'
import type { CardForm } from './useCardForm'

type ButtonProps = { buttonText: string } & Pick<BottomButtonProps, 'onPress' | 'disabled' | 'isLoading'>

type Props = {
  form: CardForm
  buttonText: string
  onSubmit: (card: NewCard) => void
  isBusy: boolean
  /** In place of a plain one. */
  renderButton?: (props: ButtonProps) => ReactNode
  /** What became of the last try. */
  refusal?: string
  /** Below the fields. */
  children?: ReactNode
}

/** A card, its fields, and the button that sends it. */
export function CardFormPage({
  form,
  buttonText,
  onSubmit,
  isBusy,
  refusal,
  children,
  renderButton = props => <BottomButton {...props} />,
}: Props) {
  const styles = useCardFormStyles()
  const { isConnected } = useContext(InternetContext)
  // A refusal is about the card that stood here before the customer went on typing.
  const message = form.error ?? refusal

  function submit() {
    const card = form.submit()
    if (card) onSubmit(card)
  }

  return (
    <View style={styles.screen}>
      <SpokenTitle>{buttonText}</SpokenTitle>
      <FormWithBar
        contentContainerStyle={styles.content}
        bar={
          <BottomBar>
            {message && <TextMessageBox messageType="error" message={message} />}
            {renderButton({
              buttonText,
              onPress: submit,
              disabled: isBusy || !isConnected || !!form.error,
              isLoading: isBusy,
            })}
          </BottomBar>
        }
      >
        <CreditCardPreview {...form.values} />
        <View style={styles.form}>
          <CardFields form={form} />
          {children}
          <InternetBoundary />
        </View>
      </FormWithBar>
    </View>
  )
}

const useCardFormStyles = createPaletteStyles(palette => ({
  screen: { flex: 1, backgroundColor: palette.white },
  content: { paddingBottom: 20 },
  form: { paddingHorizontal: 20 },
}))
