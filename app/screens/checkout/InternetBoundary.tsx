import { useContext, type ReactNode } from 'react'
import { View } from 'react-native'
import { EmptyNote } from '../../components/EmptyNote'
import { InternetContext } from '../../contexts/internet'
import { useTranslateText } from '../../contexts/locale'

type Props = { children?: ReactNode; errorMessage?: string }

/** Nobody pays without a connection: its place is taken by a note. */
export function InternetBoundary({ children, errorMessage }: Props) {
  const { t } = useTranslateText()
  if (useContext(InternetContext).isConnected) return children
  return (
    <View style={place}>
      <EmptyNote isFailure text={errorMessage || t('connectionErrorScreen.connectToInternet')} style={large} />
    </View>
  )
}

const place = { flexGrow: 1, justifyContent: 'center', paddingHorizontal: 20 } as const
const large = { fontSize: 18, lineHeight: 26, maxWidth: 280 }
