import { settings } from '../platform/settings'
import type { Coordinates } from '../types/location'

export const apiVersion = 'api/v1'

export const getFullURL = (path: string, version = apiVersion) => `${settings.API_HOST}/${version}${path}`

type Value = string | number | boolean

function encode(value: Value) {
  // Encoding leaves these two alone, and they would lead the customer's token to another address.
  if (value === '.' || value === '..') throw new Error(`"${value}" is no id`)
  return encodeURIComponent(value)
}

/** A template for paths that encodes its values: some ids come from links and scanned codes. */
export const path = (texts: TemplateStringsArray, ...values: Value[]) =>
  String.raw({ raw: texts }, ...values.map(encode))

/** With its question mark, or nothing when no value is given. A list is written as `name[]=1&name[]=2`. */
export function toQuery(values: Record<string, Value | Value[] | undefined>) {
  const pairs = Object.entries(values).flatMap(([name, value]) => {
    if (value === undefined) return []
    return Array.isArray(value) ? value.map(entry => [`${name}[]`, entry] as const) : [[name, value] as const]
  })
  return pairs.length > 0 ? `?${pairs.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&')}` : ''
}

export const addCountryToUrl = (url: string, country: string) => url + toQuery({ country })

export const addLocationToUrl = (url: string, { latitude, longitude }: Coordinates) =>
  url + toQuery({ latitude, longitude })

/** For an address that may have a query of its own. */
export const addQuery = (address: string, values: Parameters<typeof toQuery>[0]) =>
  address + toQuery(values).replace('?', address.includes('?') ? '&' : '?')
