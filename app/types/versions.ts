export type AppVersionInfo = { appName: string; minimum: string }
