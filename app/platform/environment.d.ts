declare namespace NodeJS {
  interface ProcessEnv {
    /** What settings.config.js gives, written into the code when it is compiled. */
    EXPO_PUBLIC_SETTINGS?: string
  }
}
