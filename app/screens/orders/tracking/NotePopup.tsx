import { PopupModal } from '../../../components/PopupModal'
import { Text } from '../../../components/Text'
import { createPaletteStyles } from '../../../contexts/paletteStyles'
import { text } from '../../../theme/text'

type Props = {
  isVisible: boolean
  title: string
  /** What there is to know before the button is pressed. */
  note: string
  buttonText: string
  onClose: () => void
  /** Without it the button closes. */
  onConfirm?: () => void
}

export function NotePopup({ note, ...popup }: Props) {
  const styles = useNoteStyles()
  return (
    <PopupModal styles={{ title: styles.title }} withoutIcons closeIcon redBottomButton {...popup}>
      <Text style={styles.note}>{note}</Text>
    </PopupModal>
  )
}

const useNoteStyles = createPaletteStyles(palette => ({
  // Leaves room for the cross.
  title: { ...text.headline, marginHorizontal: 32, textAlign: 'center', color: palette.maroon },
  note: { ...text.body, marginBottom: 4, textAlign: 'center', color: palette.maroon },
}))
