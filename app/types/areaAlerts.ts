export type AreaAlert = { id: number; alertType: string; englishMessage: string; arabicMessage: string }
