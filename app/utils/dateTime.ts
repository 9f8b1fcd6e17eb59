import { formatTimestamp } from './dayjs'

/** Unix seconds as the customer's calendar and clock show them; both texts are empty without a time. */
export const getDateTime = (seconds?: number | null) => ({
  date: seconds ? formatTimestamp(seconds * 1000, 'DD/MM/YYYY') : '',
  time: seconds ? formatTimestamp(seconds * 1000, 'h:mm A') : '',
})
