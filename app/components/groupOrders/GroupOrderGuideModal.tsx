import { useContext, useEffect, useRef } from 'react'
import { View } from 'react-native'
import { useIsCreatingGroupOrder } from '../../api/groupCartChanges'
import { LocaleContext, useTranslateText } from '../../contexts/locale'
import { createPaletteStyles } from '../../contexts/paletteStyles'
import { useCheckboxState } from '../../hooks/useCheckboxState'
import { GroupOrderInvoiceIcon, GroupOrderPlusIcon } from '../../icons/groupOrders'
import { StepIcon } from '../../icons/guideSteps'
import { storage } from '../../platform/storage'
import { text } from '../../theme/text'
import { BottomButton } from '../BottomButton'
import { OrderOptionTitle } from '../OrderOptionTitle'
import { OrderTypeModal } from '../OrderTypeModal'
import { Text } from '../Text'
import { Tick } from '../Tick'
import { Touchable } from '../Touchable'
import { HIDE_GO_GUIDE, INSTRUCTIONS_STEPS, YES } from './guideSteps'
import { startOnce, useCreateGroupOrder } from './useCreateGroupOrder'
import { useShareInvitation } from './useShareInvitation'

/** How a group order goes, and the button that starts one. */
export function GroupOrderGuideModal({ closeModal }: { closeModal: () => void }) {
  const { t } = useTranslateText()
  const { isTodayNationalDay } = useContext(LocaleContext)
  const styles = useGuideStyles()
  const { checked, toggle } = useCheckboxState()
  const isCreating = useIsCreatingGroupOrder()
  const create = useCreateGroupOrder()
  const share = useShareInvitation()
  const isOpen = useRef(true)
  useEffect(() => {
    isOpen.current = true
    return () => void (isOpen.current = false)
  }, [])

  const start = () =>
    startOnce(async () => {
      // Once the guide is closed, others are invited by the button.
      if (!(await create()) || !isOpen.current) return
      if (!(await share())) return
      if (checked) void storage.setItem(HIDE_GO_GUIDE, YES)
      closeModal()
    })

  return (
    <OrderTypeModal title={t('homeScreen.groupOrderGuide.title')} closeModal={closeModal}>
      <OrderOptionTitle title="" closeModal={closeModal} />
      <View style={styles.content}>
        <View style={styles.head}>
          {isTodayNationalDay ? <GroupOrderInvoiceIcon /> : <GroupOrderPlusIcon />}
          <Text accessibilityRole="header" style={styles.title}>
            {t('homeScreen.groupOrderGuide.title')}
          </Text>
        </View>
        <View>
          {INSTRUCTIONS_STEPS.map(({ key, title, text: words, icon: Icon }, index) => (
            <View key={key} style={styles.step}>
              <View style={styles.signs}>
                <Icon />
                {index < INSTRUCTIONS_STEPS.length - 1 && <StepIcon />}
              </View>
              <View style={styles.words}>
                <Text style={styles.stepTitle}>{t(title)}</Text>
                <Text style={styles.stepText}>{t(words)}</Text>
              </View>
            </View>
          ))}
        </View>
        <Touchable
          testID="toggleShowGuide"
          accessibilityRole="checkbox"
          aria-checked={checked}
          onPress={toggle}
          style={styles.hide}
        >
          <Tick isOn={checked} />
          <Text style={styles.stepText}>{t('homeScreen.groupOrderGuide.switchText')}</Text>
        </Touchable>
        <BottomButton
          testID="createGOButton"
          buttonText={t('homeScreen.groupOrderGuide.buttonText')}
          isLoading={isCreating}
          disabled={isCreating}
          onPress={() => void start()}
        />
      </View>
    </OrderTypeModal>
  )
}

const useGuideStyles = createPaletteStyles(palette => ({
  content: { gap: 20, paddingHorizontal: 20 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { ...text.headline, flexShrink: 1, color: palette.maroon },
  step: { flexDirection: 'row', gap: 16 },
  signs: { alignItems: 'center', gap: 4, paddingBottom: 4 },
  words: { flex: 1, gap: 2, paddingTop: 4, paddingBottom: 12 },
  stepTitle: { ...text.name, color: palette.maroon },
  stepText: { ...text.body, flexShrink: 1, color: palette.secondaryText },
  hide: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
}))
