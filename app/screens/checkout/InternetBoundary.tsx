import { useContext, type ReactNode } from 'react'
import { EmptyNote } from '../../components/EmptyNote'
import { InternetContext } from '../../contexts/internet'
import { useTranslateText } from '../../contexts/locale'

type Props = { children?: ReactNode; errorMessage?: string }

/** Nobody pays without a connection: its place is taken by a note. */
export function InternetBoundary({ children, errorMessage }: Props) {
  const { t } = useTranslateText()
  if (useContext(InternetContext).isConnected) return children
  return <EmptyNote isFailure text={errorMessage || t('connectionErrorScreen.connectToInternet')} />
}
