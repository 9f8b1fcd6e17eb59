import { all, call } from 'typed-redux-saga'
import { areaAlertsWorkflow } from './areaAlerts'
import { optionsWorkflow } from './basket'
import { basketWorkflow } from './basketPrice'
import { curbsideWorkflow } from './cars'
import { productListWorkflow } from './catalogue'
import { comboSectionsWorkflow } from './comboSections'
import { configWorkflow } from './configuration'
import { discountsWorkflow } from './discounts'
import { favoriteListsWorkflow } from './favoriteLists'
import { favoriteWorkflow } from './favorites'
import { generalWorkflow } from './general'
import { groupOrderWorkflow } from './groupOrders'
import { branchWorkflow } from './location/branches'
import { locationWorkflow } from './location/location'
import { productWorkflow } from './menus'
import { notificationWorkflow } from './notifications'
import { orderWorkflow } from './orders'
import { checkoutWorkflow } from './payment/checkout'
import { paymentMethodsWorkflow } from './payment/storeCard'
import { reorderWorkflow } from './reorder'
import { navigationWorkflow } from './session/smsCode'
import { upsellingProductWorkflow } from './upselling'
import { versionWorkflow } from './versions'
import { safely } from './watch'

// Where several listen to the same action, they hear it in this order.
const watchers = [
  branchWorkflow,
  basketWorkflow,
  checkoutWorkflow,
  configWorkflow,
  productWorkflow,
  orderWorkflow,
  generalWorkflow,
  productListWorkflow,
  locationWorkflow,
  paymentMethodsWorkflow,
  versionWorkflow,
  navigationWorkflow,
  notificationWorkflow,
  optionsWorkflow,
  reorderWorkflow,
  favoriteWorkflow,
  favoriteListsWorkflow,
  upsellingProductWorkflow,
  areaAlertsWorkflow,
  groupOrderWorkflow,
  curbsideWorkflow,
  comboSectionsWorkflow,
  discountsWorkflow,
]

/** Starts every long-running workflow; they last as long as the app. */
export function* rootWorkflow() {
  yield* all(watchers.map(watcher => call(safely(watcher))))
}
