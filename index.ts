// The page's direction must be known to the toolkit before any other module reads it.
import './app/platform/direction'
import { registerRootComponent } from 'expo'
import { analyticsMiddleware } from './app/analytics/middleware'
import { followCarts } from './app/api/followCarts'
import { App } from './app/App'
import { wrapApp } from './app/platform/crash'
import { expose } from './app/platform/expose'
import { navigate } from './app/platform/navigation'
import { keepSplash } from './app/platform/splash'
import { followOtherTabs } from './app/state/otherTabs'
import { analytics, store, workflows } from './app/state/store'
import { rootWorkflow } from './app/workflows/root'
import { followTimeZone } from './app/workflows/timeZone'

keepSplash()
expose('store', store)
expose('navigate', navigate)

// Both must listen before the first screen dispatches.
analytics.addMiddleware(analyticsMiddleware)
workflows.run(rootWorkflow)
followCarts()
followOtherTabs()
followTimeZone()

registerRootComponent(wrapApp(App))
