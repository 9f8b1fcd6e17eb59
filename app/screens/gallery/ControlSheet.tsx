import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useDispatch } from 'react-redux'
import { ActionButton } from '../../components/ActionButton'
import {
  BeigeBottomButton,
  BottomButton,
  TransparentBottomButton,
  WhiteBottomButton,
} from '../../components/BottomButton'
import { CircularButton } from '../../components/CircularButton'
import { DatePicker } from '../../components/DatePicker'
import { ErrorModal } from '../../components/ErrorModal'
import { FormattedMoneyText } from '../../components/FormattedMoneyText'
import { GradientView } from '../../components/GradientView'
import { GroupOrderButton } from '../../components/groupOrders/GroupOrderButton'
import { BackButton, CloseButton, MenuDrawer } from '../../components/HeaderButtons'
import { InputText } from '../../components/InputText'
import { Logo } from '../../components/Logo'
import { NavTextButton } from '../../components/NavTextButton'
import { PopupModal } from '../../components/PopupModal'
import { EmptyProfileTile, ProfileTile } from '../../components/ProfileTile'
import { Spinner } from '../../components/Spinner'
import {
  BodyText,
  ErrorText,
  MidHeader,
  ModalBodyText,
  ModalButtonText,
  NavButtonText,
  SubHeader,
  SuccessText,
  Text,
} from '../../components/Text'
import { TransparentSkeleton } from '../../components/TransparentSkeleton'
import { useTranslateText } from '../../contexts/locale'
import { ReceiptIcon } from '../../icons/profile'
import { saveError } from '../../state/errors'
import { colors } from '../../theme/colors'
import { formatMoney } from '../../utils/money'
import { Group } from './Group'

const TEXTS = { Text, BodyText, SubHeader, MidHeader, ErrorText, SuccessText, NavButtonText }
const PRICES = [
  { countryCode: 'SA' },
  { countryCode: 'SA', lineThrough: true, negative: true },
  { countryCode: 'SA', style: { fontSize: 24 }, currencySymbolFontSize: 24 },
  { countryCode: 'AE' },
  { countryCode: 'BH', lineThrough: true },
]
const POPUPS = {
  notice: {},
  'without icons': { withoutIcons: true, transparentBackground: true },
  'red button': {
    withoutIcons: true,
    closeIcon: true,
    redBottomButton: true,
    styles: { title: { fontSize: 16, textAlign: 'center', color: colors.maroon } },
  },
} as const

/** Every shared control in all its states. */
export function ControlSheet() {
  const dispatch = useDispatch()
  const { t, locale } = useTranslateText()
  const [popup, setPopup] = useState<keyof typeof POPUPS>()
  const [isPickingDate, setIsPickingDate] = useState(false)
  const [count, setCount] = useState(1)
  const press = () => setCount(count + 1)
  const label = t('homeScreen.modal.chooseRestaurant')

  return (
    <>
      {(['light', 'dark'] as const).map(theme => (
        <Group key={theme} name={`Texts, ${theme}`} ground={theme === 'dark' ? colors.deepRed : undefined}>
          {Object.entries(TEXTS).map(([name, Member]) => (
            <Member key={name} theme={theme} style={name === 'Text' && theme === 'dark' && { color: colors.white }}>
              {`${label} Big 5`}
            </Member>
          ))}
        </Group>
      ))}
      <Group name="Texts of dialogs">
        <ModalBodyText>{label}</ModalBodyText>
        <ModalButtonText>{label}</ModalButtonText>
      </Group>
      <Group name="Money">
        {PRICES.map((price, place) => (
          <FormattedMoneyText
            key={place}
            formattedTotal={formatMoney(123450, false, locale, price.countryCode)}
            {...price}
          />
        ))}
      </Group>

      <Group name="Main buttons" ground={colors.cardBackgroundWhite}>
        <BottomButton buttonText={label} onPress={press} />
        <BottomButton buttonText={label} buttonSubText={String(count)} onPress={press} />
        <BottomButton buttonText={label} isLoading onPress={press} />
        <BottomButton buttonText={label} disabled onPress={press} />
        <WhiteBottomButton buttonText={label} onPress={press} />
        <WhiteBottomButton buttonText={label} isLoading onPress={press} />
        <BeigeBottomButton buttonText={label} onPress={press} />
      </Group>
      <Group name="On red" ground={colors.deepRed}>
        <TransparentBottomButton buttonText={label} onPress={press} />
        <WhiteBottomButton buttonText={label} onPress={press} />
        <Spinner />
        <Spinner size="large" />
      </Group>
      <Group name="Small buttons">
        <View style={styles.row}>
          <ActionButton buttonText={t('locationScreen.viewAll')} withIcon onPress={press} />
          <ActionButton buttonText={t('locationScreen.viewAll')} viewAllButton onPress={press} />
        </View>
        <View style={styles.row}>
          <GroupOrderButton buttonText={t('homeScreen.groupOrder')} onPress={press} />
          <GroupOrderButton buttonText={t('homeScreen.groupOrder')} active baskets={3} onPress={press} />
          <GroupOrderButton buttonText={t('homeScreen.groupOrder')} loading onPress={press} />
          <GroupOrderButton buttonText={t('homeScreen.groupOrder')} isGuest onPress={press} />
        </View>
        <View style={styles.row}>
          {[false, true].map(disabled =>
            [true, false].map(circleFill => (
              <View key={`${disabled}${circleFill}`} style={styles.row}>
                <CircularButton circleFill={circleFill} disabled={disabled} isClickable={disabled} onPress={press} />
                <Text>{count}</Text>
                <CircularButton
                  add
                  circleFill={circleFill}
                  disabled={disabled}
                  isClickable={disabled}
                  onPress={press}
                />
              </View>
            )),
          )}
        </View>
      </Group>
      <Group name="Header">
        <View style={styles.header}>
          <BackButton onPress={press} />
          <CloseButton onPress={press} />
          <NavTextButton label={t('accountScreen.save')} onPress={press} />
          <NavTextButton label={t('accountScreen.save')} isDisabled />
          <MenuDrawer onPress={press} />
        </View>
        <Logo />
      </Group>

      {(['light', 'dark'] as const).map(textTheme => (
        <Group
          key={textTheme}
          name={`Fields, ${textTheme}`}
          ground={textTheme === 'light' ? colors.deepRed : undefined}
        >
          <InputText
            textTheme={textTheme}
            inputLabel={t('homeScreen.labelRenameYourFavoriteOrder')}
            placeholder={t('homeScreen.renameLabel')}
          />
          <InputText
            textTheme={textTheme}
            inputLabel={t('registerScreen.telephone')}
            defaultValue="+966 512345678"
            showError
            showErrorIcon
            error={t('generalErrors.somethingWentWrong')}
          />
          <InputText textTheme={textTheme} inputLabel={label} defaultValue="Sara" editable={false} lastField />
        </Group>
      ))}

      <Group name="While something loads">
        <Spinner theme="dark" />
        <Spinner theme="dark" size="large" />
        <View style={styles.skeleton}>
          <TransparentSkeleton isLoading />
        </View>
      </Group>
      <Group name="Popups">
        {Object.keys(POPUPS).map(name => (
          <BeigeBottomButton key={name} buttonText={name} onPress={() => setPopup(name as keyof typeof POPUPS)} />
        ))}
        <BeigeBottomButton
          buttonText="errors"
          onPress={() => dispatch(saveError([t('generalErrors.somethingWentWrong'), label]))}
        />
        <ErrorModal />
        <BeigeBottomButton buttonText="date" onPress={() => setIsPickingDate(true)} />
        {isPickingDate && (
          <DatePicker
            title={t('accountScreen.selectDOB')}
            value={new Date(2000, 5, 15)}
            onPick={() => setIsPickingDate(false)}
            onCancel={() => setIsPickingDate(false)}
          />
        )}
        {popup && (
          <PopupModal
            title={t('homeScreen.areaAlerts.title')}
            buttonText={t('homeScreen.areaAlerts.close')}
            onClose={() => setPopup(undefined)}
            {...POPUPS[popup]}
          >
            <BodyText>{t('versionUpgrade.message')}</BodyText>
          </PopupModal>
        )}
      </Group>
      <Group name="Tiles">
        <View style={styles.row}>
          <ProfileTile icon={<ReceiptIcon />} label={label} onPress={press} />
          <EmptyProfileTile />
        </View>
        <GradientView styles={styles.gradient}>
          <Text style={{ color: colors.white }}>GradientView</Text>
        </GradientView>
      </Group>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 12 },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  skeleton: { height: 80 },
  gradient: { height: 120, padding: 12 },
})
