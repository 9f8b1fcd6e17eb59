import { zodResolver } from '@hookform/resolvers/zod'
import { useForm } from 'react-hook-form'
import { z } from 'zod'
import { useTranslateText } from '../../../contexts/locale'
import type { Translator } from '../../../i18n/translate'
import type { Locale } from '../../../types/countries'
import type { RootRoutes } from '../../../types/routes'
import { getSavedLocationFormSchema } from '../../../utils/formSchemas'

/** The form hands over only what its schema names. */
const createSchema = (locale: Locale) =>
  getSavedLocationFormSchema(locale).extend({ floorNumber: z.string(), apartmentNumber: z.string() })

export type SavedLocationFields = z.infer<ReturnType<typeof createSchema>>

/** Whether a stored name is the customer's own; the ready-made ones are stored in the language of their day. */
export const isOwnName = (name: string | undefined, t: Translator) =>
  !!name && name !== t('savedLocation.home') && name !== t('savedLocation.work')

export function useSavedLocationForm(route: RootRoutes['SavedLocationForm']) {
  const { t, locale } = useTranslateText()
  const { locationName, buildingInfo = '', additionalInfo = '', floorNumber, apartmentNumber = '' } = route
  return useForm<SavedLocationFields>({
    mode: 'onChange',
    resolver: zodResolver(createSchema(locale)),
    defaultValues: {
      name: isOwnName(locationName, t) ? locationName : '',
      buildingInformation: buildingInfo,
      additionalInstruction: additionalInfo,
      floorNumber: floorNumber ? String(floorNumber) : '',
      apartmentNumber,
    },
  })
}
