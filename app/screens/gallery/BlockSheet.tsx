import { useState } from 'react'
import { View } from 'react-native'
import { Accordion } from '../../components/Accordion'
import { BottomBar } from '../../components/BottomBar'
import { BottomButton } from '../../components/BottomButton'
import { Card } from '../../components/Card'
import { CardCarousel } from '../../components/CardCarousel'
import { Checkbox } from '../../components/Checkbox'
import { EmptyNote } from '../../components/EmptyNote'
import { GradientView } from '../../components/GradientView'
import { Notice } from '../../components/Notice'
import { OptionButton } from '../../components/OptionButton'
import { OutlineButton } from '../../components/OutlineButton'
import { PictureRow } from '../../components/PictureRow'
import { ProgressBar } from '../../components/ProgressBar'
import { RetryFetch } from '../../components/RetryFetch'
import { Row } from '../../components/Row'
import { SectionHead } from '../../components/SectionHead'
import { SwipeRow } from '../../components/SwipeRow'
import { Tag } from '../../components/Tag'
import { Text } from '../../components/Text'
import { TextMessageBox } from '../../components/TextMessageBox'
import { Tick } from '../../components/Tick'
import { useTranslateText } from '../../contexts/locale'
import { colors } from '../../theme/colors'
import { text } from '../../theme/text'
import { Group } from './Group'

const KINDS = ['plain', 'offer', 'ready', 'dearer', 'cheaper'] as const

/** What screens are made of. */
export function BlockSheet() {
  const { t } = useTranslateText()
  const [chosen, setChosen] = useState(0)
  const [isTicked, setIsTicked] = useState(true)
  const label = t('homeScreen.modal.chooseRestaurant')
  const press = () => setChosen((chosen + 1) % 3)
  return (
    <>
      <Group name="Text roles">
        {Object.entries(text).map(([role, style]) => (
          <Text key={role} style={[style, { color: colors.maroon }]}>{`${role} ${label}`}</Text>
        ))}
      </Group>
      <Group name="Rows">
        <SectionHead title={label} end={<Tag>{String(chosen)}</Tag>} />
        <Row title={label} text={t('locationScreen.viewAll')} onPress={press} />
        <Row title={label} isSelected end={<Tick isOn />} onPress={press} />
        <Row title={label} isLoading disabled />
        <Accordion title={label}>
          <Text>{label}</Text>
        </Accordion>
        <PictureRow title={label} text="15.00" end={<Tick isOn={isTicked} />} isSelected={isTicked} onPress={press} />
        <SwipeRow deleteText={t('checkoutScreen.deleteButton')} onDelete={press}>
          <Row title={label} enableGestureTouch onPress={press} />
        </SwipeRow>
        <Checkbox textLeft={label} checked={isTicked} onToggle={() => setIsTicked(!isTicked)} />
      </Group>
      <Group name="Rows on red" ground={colors.deepRed}>
        <Row theme="light" title={label} text={label} onPress={press} />
        <OutlineButton theme="light" label={label} onPress={press} />
      </Group>
      <Group name="Choices, tags">
        <View style={row}>
          {[0, 1, 2].map(option => (
            <OptionButton
              key={option}
              label={t('locationScreen.viewAll')}
              isSelected={option === chosen}
              onPress={() => setChosen(option)}
            />
          ))}
        </View>
        <View style={row}>
          {KINDS.map(kind => (
            <Tag key={kind} kind={kind}>
              {kind}
            </Tag>
          ))}
        </View>
        <OutlineButton label={label} onPress={press} />
        <OutlineButton label={label} isLoading disabled />
      </Group>
      <Group name="Messages">
        <Notice onClose={press}>{t('versionUpgrade.message')}</Notice>
        <TextMessageBox messageType="error" message={t('generalErrors.somethingWentWrong')} />
        <TextMessageBox messageType="success" message={label} />
        <TextMessageBox messageType="warning" message={label} />
        <EmptyNote text={t('generalErrors.somethingWentWrong')} />
        <RetryFetch onRetry={press} />
        <ProgressBar progress={(chosen + 1) / 4} />
      </Group>
      <Group name="Cards" ground={colors.cardBackgroundWhite}>
        <View style={wide}>
          <CardCarousel
            items={['1', '2', '3']}
            getKey={card => card}
            index={chosen}
            onIndexChange={setChosen}
            hasDots
            renderItem={card => (
              <Card style={padded}>
                <Text style={text.headline}>{card}</Text>
                <Text style={text.body}>{label}</Text>
              </Card>
            )}
          />
        </View>
        <GradientView styles={[padded, { borderRadius: 6 }]}>
          <Text style={[text.headline, { color: colors.white }]}>{label}</Text>
        </GradientView>
      </Group>
      <BottomBar>
        <BottomButton buttonText={label} onPress={press} />
      </BottomBar>
    </>
  )
}

const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 8 } as const
const padded = { padding: 16 }
const wide = { marginHorizontal: -16 }
