// The page's direction must be known to the toolkit before any other module reads it.
import './app/platform/direction'
import { registerRootComponent } from 'expo'
import { analyticsMiddleware } from './app/analytics/middleware'
import { App } from './app/App'
import { wrapApp } from './app/platform/crash'
import { keepSplash } from './app/platform/splash'
import { analytics, workflows } from './app/state/store'
import { rootWorkflow } from './app/workflows/root'

keepSplash()

// Both must listen before the first screen dispatches.
analytics.addMiddleware(analyticsMiddleware)
workflows.run(rootWorkflow)

registerRootComponent(wrapApp(App))
