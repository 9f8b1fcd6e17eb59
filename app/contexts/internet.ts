import { createContext } from 'react'

export const InternetContext = createContext({ isConnected: true })
