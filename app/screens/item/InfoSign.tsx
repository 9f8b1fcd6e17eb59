import { useColors } from '../../contexts/colors'
import { InformationIcon } from '../../icons/notices'

/** Before the heads of what a customer should know. */
export function InfoSign() {
  const { deepRed, white } = useColors()
  return <InformationIcon size="22" fillColor={deepRed} backgroundColor={deepRed} letterColor={white} />
}
