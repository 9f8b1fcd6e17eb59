// TEMPORARY: only lets the menu be looked at. Whoever builds the home screen replaces this file and mounts `HomeMenu`.
import { useEffect } from 'react'
import { useDispatch } from 'react-redux'
import { startupProcess } from '../../state/session'
import { HomeMenu } from './HomeMenu'

export function Home() {
  const dispatch = useDispatch()
  useEffect(() => void dispatch(startupProcess()), [dispatch])
  return <HomeMenu onOrderFlowPress={() => undefined} />
}
