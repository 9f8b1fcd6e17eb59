import { useIsFocused } from '@react-navigation/native'
import type { StackScreenProps } from '@react-navigation/stack'
import { useEffect, useRef, useState } from 'react'
import { useDispatch, useSelector } from 'react-redux'
import { useIsBranchRefused } from '../../api/branches'
import { useBranchInformation } from '../../hooks/useBranchInformation'
import { useWatchGPSPermissions } from '../../hooks/useWatchGPSPermissions'
import { getOpenRoutes } from '../../platform/navigation'
import { getMeasuredPosition } from '../../selectors/location'
import { getRouteParams } from '../../selectors/navigation'
import { handleCurbsideOrderFlow, handleInStoreOrderFlow } from '../../state/locationRequests'
import { backupRouteParams } from '../../state/navigation'
import type { Branch } from '../../types/branches'
import type { RootRoutes } from '../../types/routes'
import { findCodeFlow } from '../../utils/orderChannels'

const isToBranch = (link: RootRoutes['Home']) => !!link?.id && findCodeFlow(link.sort) !== undefined

const isAskingForPosition = () => getOpenRoutes().at(-1) === 'ScannerPermissions'

/**
 * A link to a branch begins an order there: once, as soon as the branch is known. Gives whether one has come since the
 * screen opened. A link to a branch that doesn't exist doesn't count.
 */
export function useBranchLink({ navigation, route }: StackScreenProps<RootRoutes, 'Home'>) {
  const dispatch = useDispatch()
  const isFocused = useIsFocused()
  const position = useSelector(getMeasuredPosition)
  const { fetchLocationWithPermission } = useWatchGPSPermissions(false)
  const link = useSelector(getRouteParams)
  // A customer who has gone on to another screen isn't called back when the branch comes late.
  const isWanted = isFocused && isToBranch(link)
  const branch = useBranchInformation(link?.id, isWanted)
  const isRefused = useIsBranchRefused(Number(link?.id)) && isWanted
  /** The branch of a link that can't go on before the customer allows the position. */
  const heldBranch = useRef<Branch>(undefined)

  const [hasCome, setHasCome] = useState(false)
  if (hasCome && isRefused) setHasCome(false)
  if (!hasCome && !isRefused && isToBranch(route.params)) setHasCome(true)

  // Kept through a detour by the sign-in. A later link replaces it.
  const { sort, id, hostName } = route.params ?? {}
  useEffect(() => {
    if (sort && id) dispatch(backupRouteParams({ sort, id, hostName }))
  }, [dispatch, sort, id, hostName])

  useEffect(() => {
    if (isFocused || !isAskingForPosition()) heldBranch.current = undefined
  }, [isFocused])

  /** Whatever changes later must not throw the customer out of another order. */
  const dropLink = () => {
    navigation.setParams({ sort: undefined, id: undefined })
    dispatch(backupRouteParams(undefined))
  }

  useEffect(() => {
    if (isRefused) dropLink()
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each link
  }, [isRefused])

  useEffect(() => {
    if (!branch) return
    dropLink()
    if (findCodeFlow(link?.sort) === 'curbside') {
      dispatch(handleCurbsideOrderFlow(branch))
      return
    }
    heldBranch.current = branch
    dispatch(handleInStoreOrderFlow(branch, fetchLocationWithPermission))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each link
  }, [branch])

  useEffect(() => {
    if (position && heldBranch.current && isAskingForPosition())
      dispatch(handleInStoreOrderFlow(heldBranch.current, fetchLocationWithPermission))
    // eslint-disable-next-line react-hooks/exhaustive-deps -- once for each position
  }, [position])

  return hasCome
}
