import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Button} from '@/Component/buttons/Button'
import {CalendarPicker} from '@/Component/calendar/CalendarPicker'
import {CardSkeleton} from '@/Component/waiting/CardSkeleton'
import {Chip} from '@/Component/texts/Chip'
import {DescriptionWithMedia} from '@/Component/texts/DescriptionWithMedia'
import {Dot} from '@/Component/texts/Dot'
import {EndOfList} from '@/Component/lists/EndOfList'
import {FileUploader} from '@/core/uploads'
import {FooterButtonWrapper} from '@/Component/bars/FooterButtonWrapper'
import {ListFooterLoading} from '@/Component/waiting/ListFooterLoading'
import {LoadingScreen} from '@/Component/waiting/LoadingScreen'
import {ProgressCircle} from '@/Component/waiting/ProgressCircle'
import {ProjectTimeLabel} from '@/Component/texts/ProjectTimeLabel'
import {QuotePriceLabel} from '@/Component/texts/QuotePriceLabel'
import {RippleIconButton} from '@/Component/buttons/RippleIconButton'
import {Tag} from '@/Component/texts/Tag'
import {TravelType} from '@/Component/texts/TravelType'
import {TruncatedContent} from '@/Component/texts/TruncatedContent'
import {UploadThumbnailButton} from '@/Component/buttons/UploadThumbnailButton'
import {
  CalendarSVGIcon,
  FacebookSVGIcon,
  InfoSVGIcon,
  RightSVGIcon,
  SuccessSVGIcon,
  TelephoneSVGIcon,
} from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {useDisplayLocale} from '@/Component/useDisplayLocale'
import {type PartProps, Section} from './Section'
import {Sorting} from './sorting'

export function Contents({say}: PartProps) {
  return (
    <>
      <Labels say={say} />
      <Texts say={say} />
      <Calendars />
      <Uploads />
      <Lists say={say} />
      <Sorting say={say} />
    </>
  )
}

const hour = 3600000
function Labels({say}: PartProps) {
  const locale = useDisplayLocale()
  const [now] = useState(Date.now)
  const ago = (hours: number) => new Date(now - hours * hour).toISOString()
  const remark = say(
    '連同一段很長很長的備註，講明包括什麼和不包括什麼',
    'with a long remark about what is included and what is not',
  )
  return (
    <Section name="Labels">
      <View style={styles.wrap}>
        <Tag label={say('訪客', 'Guest')} />
        <Tag label={say('小', 'Tiny')} size="tiny" />
        <Tag label={say('已選', 'Chosen')} isActive onPress={() => undefined} />
        <Tag label={say('未選', 'Not chosen')} onPress={() => undefined} containerStyle={styles.border} />
        <View style={styles.dark}>
          <Tag label={say('深色上', 'On dark')} color="grey" onPress={() => undefined} />
        </View>
        <Dot size={8} />
      </View>
      <View style={styles.wrap}>
        <Chip size="tiny" label={say('熟客', 'Regular')} />
        <Chip label={say('訂單通知', 'Order news')} selected onPress={() => undefined} />
        <Chip label={say('推廣', 'Offers')} selected={false} onPress={() => undefined} />
        <Chip size="large" label={say('需要跟進', 'To follow up')} onDelete={() => undefined} />
      </View>
      <QuotePriceLabel priceType="RANGE" minPrice={300} maxPrice={1200} priceInfo={say('小時', 'hour')} />
      <QuotePriceLabel priceType="FIXED" price={1234.5} priceInfo={remark} />
      <QuotePriceLabel priceType="FIXED" price={1234.5} priceInfo={remark} ellipsis />
      <QuotePriceLabel priceType="NMI" />
      <View style={styles.wrap}>
        {[0, 3, 72, 24 * 60, 24 * 800].map(hours => (
          <ProjectTimeLabel key={hours} createdTime={ago(hours)} locale={locale} />
        ))}
      </View>
      <TravelType travelTypes={['TOCUSTOMER', 'REMOTE']} locale={locale} textStyles={typography.BodyLight} />
      <View style={styles.row}>
        <RightSVGIcon />
        <FacebookSVGIcon />
        <SuccessSVGIcon />
        <TelephoneSVGIcon />
        <InfoSVGIcon />
        <RippleIconButton icon={<CalendarSVGIcon />} aria-label={say('日曆', 'Calendar')} onPress={() => undefined} />
        <RippleIconButton icon={<CalendarSVGIcon />} aria-label={say('停用', 'Disabled')} disabled />
      </View>
    </Section>
  )
}

function Texts({say}: PartProps) {
  const sentence = say(
    '我們有十二年搬屋經驗，準時、細心，收費清楚。',
    'Twelve years of moving homes: on time, careful and clearly priced. ',
  )
  const stored = JSON.stringify([
    {type: 'paragraph', children: [{text: say('關於我們', 'About us'), font: 'headline3', bold: true}]},
    {type: 'paragraph', children: [{text: sentence.repeat(3)}]},
    {
      type: 'numbered-list',
      children: [1, 2, 3].map(number => ({
        type: 'list-item',
        children: [{text: say(`步驟${number}`, `Step ${number}`)}],
      })),
    },
    {type: 'list', children: [{type: 'list-item', children: [{text: sentence}]}]},
    {type: 'image', url: '/pictures/photo/anything.svg'},
  ])
  return (
    <Section name="Long texts">
      <DescriptionWithMedia
        collapsible
        description={[
          {type: 'JSON', value: stored},
          {type: 'TITLE', value: say('標題', 'Title')},
        ]}
      />
      <DescriptionWithMedia
        description={[
          {type: 'JSON', value: '{broken'},
          {type: 'TEXT', value: say('壞了的內容不影響其他。', 'Broken content leaves the rest alone.')},
        ]}
      />
      <TruncatedContent iconButton collapsedHeight={60}>
        <Text style={typography.BodyLight}>{sentence.repeat(6)}</Text>
      </TruncatedContent>
      <TruncatedContent iconButton collapsedHeight={0} header={say('更多牌照', 'More licences')}>
        <Text style={typography.BodyLight}>{sentence}</Text>
      </TruncatedContent>
    </Section>
  )
}

function Calendars() {
  const [day, setDay] = useState('')
  const [today] = useState(() => new Date())
  const [nextWeek] = useState(() =>
    [3, 4, 5, 6, 7, 8].map(count => new Date(today.getTime() + count * 24 * hour).toISOString().slice(0, 10)),
  )
  return (
    <Section name="Calendar">
      <View style={styles.wide}>
        <CalendarPicker
          noModal
          noCloseButton
          minDate="2019-01-01"
          maxDate={today}
          currentDate={day}
          onDateChange={setDay}
        />
        <CalendarPicker
          noModal
          hideLeftColumn
          enableDates={nextWeek}
          selectedDays={nextWeek}
          dayDots={{[nextWeek[0] ?? '']: [colorTokens.vakoRed, colorTokens.vakoBlue]}}
        />
      </View>
    </Section>
  )
}

function Uploads() {
  const [outcome, setOutcome] = useState('')
  const showOutcome = (result: string | string[]) => setOutcome(String(result))
  return (
    <Section name="Upload">
      <View style={styles.row}>
        <FileUploader
          mediaCategory="QUOTE"
          aria-label="Photos"
          selectionLimit={3}
          onUploadCompleted={showOutcome}
          onError={showOutcome}
        />
        <FileUploader
          isFile
          mediaCategory="BGID"
          aria-label="Document"
          onUploadCompleted={showOutcome}
          onError={showOutcome}
        />
        <UploadThumbnailButton onPress={() => setOutcome('tile')} />
      </View>
      <Text role="status" style={typography.SmallLight}>
        {outcome}
      </Text>
    </Section>
  )
}

function Lists({say}: PartProps) {
  return (
    <Section name="Lists">
      <CardSkeleton />
      <ListFooterLoading />
      <EndOfList />
      <View style={styles.row}>
        <ProgressCircle />
        <ProgressCircle size={44} />
        <LoadingScreen />
      </View>
      <FooterButtonWrapper>
        <Button color="appColor" label={say('發出報價', 'Send the quote')} onPress={() => undefined} />
      </FooterButtonWrapper>
    </Section>
  )
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', columnGap: 12, alignItems: 'center'},
  wrap: {flexDirection: 'row', flexWrap: 'wrap', gap: 8, alignItems: 'center'},
  wide: {marginHorizontal: -16},
  border: {borderWidth: 1},
  dark: {backgroundColor: colorTokens.black, padding: 4, borderRadius: 20},
})
