import { useEffect } from 'react'
import { View } from 'react-native'
import { useDispatch } from 'react-redux'
import { Spinner } from '../../components/Spinner'
import { goBack } from '../../platform/navigation'
import { doListProducts } from '../../state/catalogue'

/** How long the customer has had the menu back before it loads again, in milliseconds. */
const PAUSE = 2000

/** The catalogue is empty, or lacks what was asked for: back at once, and a new catalogue. */
export function MissingItem() {
  const dispatch = useDispatch()
  useEffect(() => {
    goBack()
    // Goes on after the page has left.
    setTimeout(() => dispatch(doListProducts()), PAUSE)
  }, [dispatch])
  return (
    <View style={centred}>
      <Spinner size="large" theme="dark" />
    </View>
  )
}

const centred = { flex: 1, alignItems: 'center', justifyContent: 'center' } as const
