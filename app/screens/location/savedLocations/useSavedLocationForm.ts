import { zodResolver } from '@hookform/resolvers/zod'
import { useForm } from 'react-hook-form'
import { z } from 'zod'
import { useTranslateText } from '../../../contexts/locale'
import type { Translator } from '../../../i18n/translate'
import type { Locale } from '../../../types/languages'
import type { RootRoutes } from '../../../types/routes'
import { getSavedLocationFormSchema } from '../../../utils/formSchemas'
import { locationKinds, LocationNameDefault, type LocationKind } from '../../../utils/savedLocations'

/** The form hands over only what its schema names. */
const createSchema = (locale: Locale) =>
  getSavedLocationFormSchema(locale).extend({ floorNumber: z.string(), apartmentNumber: z.string() })

export type SavedLocationFields = z.infer<ReturnType<typeof createSchema>>

/** The choice under which a stored name stands. A ready-made one of another language counts as the customer's own. */
export const getChosenKind = (name: string | undefined, t: Translator): LocationKind =>
  name ? (locationKinds.find(kind => t(`savedLocation.${LocationNameDefault[kind]}`) === name) ?? 'Other') : 'Home'

export function useSavedLocationForm(route: RootRoutes['SavedLocationForm']) {
  const { t, locale } = useTranslateText()
  const { locationName, buildingInfo = '', additionalInfo = '', floorNumber, apartmentNumber = '' } = route
  return useForm<SavedLocationFields>({
    mode: 'onChange',
    resolver: zodResolver(createSchema(locale)),
    defaultValues: {
      name: getChosenKind(locationName, t) === 'Other' ? locationName : '',
      buildingInformation: buildingInfo,
      additionalInstruction: additionalInfo,
      floorNumber: floorNumber ? String(floorNumber) : '',
      apartmentNumber,
    } satisfies Record<keyof SavedLocationFields, unknown>,
  })
}
