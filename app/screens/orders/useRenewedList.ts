import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { doFetchOrders } from '../../state/orders'

/** For the page of an order: the card on the home screen must not fall behind what the customer has just read here. */
export function useRenewedList() {
  const dispatch = useDispatch()
  useEffect(() => () => void dispatch(doFetchOrders(false)), [dispatch])
}
