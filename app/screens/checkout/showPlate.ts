/** "1234ABC" reads better as "1234-ABC". */
export const showPlate = (plateNumber: string) => plateNumber.replace(/(\d)([A-Z])/, '$1-$2').toUpperCase()
