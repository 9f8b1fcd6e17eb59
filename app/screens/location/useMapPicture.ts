import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useContext, useEffect, useRef, type RefObject } from 'react'
import { useSelector } from 'react-redux'
import { LocationContext } from '../../contexts/location'
import type { TakePicture } from '../../contexts/region'
import { getUserId } from '../../selectors/session'
import type { OrderFlow } from '../../types/orders'
import { toCoordinates } from '../../utils/location'
import { takeMapSnapshot, type SnapshotMap } from '../../utils/mapSnapshot'

/**
 * Takes one picture at a time. It leads nowhere once the customer has left the screen, turned to another channel or
 * asked for another picture; and nobody orders to the place of a customer who has signed out.
 */
export function useMapPicture(mapviewRef: RefObject<SnapshotMap | null>, channel: OrderFlow) {
  const { deliveryDelta } = useContext(LocationContext)
  const customer = useSelector(getUserId)
  const callOff = useRef<() => void>(undefined)

  useFocusEffect(useCallback(() => () => callOff.current?.(), []))
  useEffect(() => () => callOff.current?.(), [channel, customer])

  return useCallback<TakePicture>(
    (point, callback, onCalledOff, isShown) => {
      callOff.current?.()
      callOff.current = undefined
      const finish = (uri: string) => {
        callOff.current = undefined
        callback(uri)
      }
      const region = { ...toCoordinates(point), ...deliveryDelta }
      const stop = takeMapSnapshot({ ...region, isShown, mapviewRef, callback: finish })
      // Without a map the customer goes on without a picture.
      if (!stop) return callback('')
      callOff.current = () => {
        callOff.current = undefined
        stop()
        onCalledOff?.()
      }
    },
    [deliveryDelta, mapviewRef],
  )
}
