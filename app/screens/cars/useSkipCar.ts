import { useDispatch } from 'react-redux'
import { navigate } from '../../platform/navigation'
import { setSelectedCar } from '../../state/cars'
import { setIsCurbsideOn } from '../../state/location'

/** The customer comes in for the order. */
export function useSkipCar() {
  const dispatch = useDispatch()
  return () => {
    dispatch(setSelectedCar(undefined))
    dispatch(setIsCurbsideOn(false))
    navigate('Payment')
  }
}
