import { useDispatch } from 'react-redux'
import { QuietBottomButton } from '../../components/BottomButton'
import { useTranslateText } from '../../contexts/locale'
import { useQuestion } from '../../hooks/useQuestion'
import { keepLeftToRight } from '../../i18n/direction'
import { handleDeleteCar } from '../../state/cars'
import type { Car } from '../../types/cars'

/** Asks once more before a saved car is gone. */
export function DeleteCarButton({ car, isDisabled }: { car: Car; isDisabled: boolean }) {
  const dispatch = useDispatch()
  const { t } = useTranslateText()
  const ask = useQuestion()

  async function confirm() {
    const answer = await ask({
      title: t('curbsideScreen.addCarScreen.deleteModal.title'),
      message: t('curbsideScreen.addCarScreen.deleteModal.text', { car: keepLeftToRight(car.plateNumber ?? '') }),
      buttons: [
        { text: t('curbsideScreen.addCarScreen.deleteModal.cancel'), style: 'cancel' },
        { text: t('curbsideScreen.addCarScreen.deleteModal.delete'), style: 'destructive' },
      ],
    })
    if (answer === 1) dispatch(handleDeleteCar(car.id))
  }

  return (
    <QuietBottomButton
      buttonText={t('curbsideScreen.addCarScreen.deleteCar')}
      onPress={() => void confirm()}
      disabled={isDisabled}
    />
  )
}
