import {useState} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {Badge} from '@/Component/texts/Badge'
import {Button} from '@/Component/buttons/Button'
import {EllipsisLoading} from '@/Component/waiting/EllipsisLoading'
import {EntryLoading} from '@/Component/waiting/EntryLoading'
import {Header} from '@/Component/bars/Header'
import {IconButton} from '@/Component/buttons/IconButton'
import {ItemRow} from '@/Component/lists/ItemRow'
import {LegacyTouchable} from '@/Component/buttons/LegacyTouchable'
import {ProgressBar} from '@/Component/bars/ProgressBar'
import {RippleButton} from '@/Component/buttons/RippleButton'
import {StaticNavbar} from '@/Component/bars/StaticNavbar'
import {UserAvatar} from '@/Component/pictures/UserAvatar'
import * as icons from '@/Component/icons'
import {colorTokens, typography} from '@/Component/tokens'
import {Row} from './Row'
import {type PartProps, Section, useSay} from './Section'
import {Drawings, Media, Tokens} from './drawings'
import {Fields, Options} from './fields'
import {Layers, Messages} from './layers'

export function Basics() {
  const say = useSay()
  return (
    <View>
      <Buttons say={say} />
      <Layers say={say} />
      <Messages say={say} />
      <Fields say={say} />
      <Options say={say} />
      <Bars say={say} />
      <AvatarsAndRows say={say} />
      <Media />
      <Drawings />
      <Tokens say={say} />
    </View>
  )
}

function Buttons({say}: PartProps) {
  const [presses, setPresses] = useState(0)
  const press = () => setPresses(presses + 1)
  const label = say('發出報價', 'Send quote')
  return (
    <Section name="Buttons">
      <Text role="status" style={typography.SmallLight}>
        {say(`按了 ${presses} 次`, `Pressed ${presses} times`)}
      </Text>
      <Button label={label} onPress={press} color="appColor" />
      <Button label={label} onPress={press} />
      <Button label={label} onPress={press} color="secondary" />
      <Button
        label={label}
        onPress={press}
        variant="outlined"
        color="appColor"
        leftIcon={<icons.SendSVGIcon />}
        customIconColor="transparent"
      />
      <Button label={label} onPress={press} variant="outlined" />
      <Button label={say('沒有餘額', 'No credits')} onPress={press} disabled />
      <Row>
        <Button loading label={label} onPress={press} color="appColor" size="small" />
        <Button loading label={label} onPress={press} color="secondary" size="small" />
        <Button loading label={label} onPress={press} color="appColor" size="small" variant="outlined" />
      </Row>
      <Button
        label={say(
          '這個按鈕的文字很長，長得一行寫不完，所以要分成兩行',
          'This label is so long that one line does not hold it, so it takes two',
        )}
        onPress={press}
        color="appColor"
        size="medium"
      />
      <Row>
        <Button label="small" onPress={press} size="small" color="appColor" />
        <Button label="square" onPress={press} size="small" radiusType="square" color="grey" />
        <Button
          label="tiny"
          onPress={press}
          size="tiny"
          color="appColor"
          feedback
          rightIcon={<icons.RightSVGIcon />}
          customIconColor={colorTokens.white}
        />
        <Button label="contained" onPress={press} size="tiny" color="appColor" variant="contained" />
      </Row>
      <Row>
        <RippleButton label="Ripple" onPress={press} />
        <RippleButton label="Outline" outline onPress={press} iconSource={<icons.PlusSVGIcon />} />
        <RippleButton label="Text" text onPress={press} />
        <RippleButton label="Off" disabled onPress={press} />
      </Row>
      <Row>
        <IconButton icon="close" color="white" iconColor="black" onPress={press} />
        <IconButton icon="back" onPress={press} />
        <IconButton icon={<icons.ShareSVGIcon />} aria-label="Share" color="secondary" onPress={press} />
        <IconButton icon={<icons.BookmarkSVGIcon />} aria-label="Bookmark" color="white" selected onPress={press} />
        <IconButton icon="close" size="small" color="secondary" onPress={press} />
        <LegacyTouchable onPress={press}>
          <Text style={typography.BodyRegular}>LegacyTouchable</Text>
        </LegacyTouchable>
      </Row>
      <Row>
        <EllipsisLoading />
        <EntryLoading size="small" />
      </Row>
    </Section>
  )
}

function Bars({say}: PartProps) {
  const long = say('一個很長很長很長很長很長很長的標題', 'A title that is much too long for its bar')
  return (
    <Section name="Bars">
      <View style={styles.wide}>
        <Header
          title={say('我的檔案', 'My profile')}
          leftIconButtonType={{onPress: () => {}}}
          rightLabelButton={{label: say('儲存', 'Save')}}
        />
        <Header title={long} leftIconButtonType={{type: 'close', onPress: () => {}}} />
        <StaticNavbar
          position="relative"
          showLeft
          leftAction={() => {}}
          navTitle={say('錢包', 'Wallet')}
          showRight
          rightText={say('說明', 'Help')}
        />
        <StaticNavbar
          position="relative"
          showLeft
          showCloseIcon
          navTitle={long}
          showRight
          loading
          progressBar
          progress={0.35}
        />
      </View>
      <ProgressBar value={3} total={12} />
      <ProgressBar value={9} total={12} activeColor={colorTokens.vakoGreen10} textColor={colorTokens.vakoGreen20} />
    </Section>
  )
}

function AvatarsAndRows({say}: PartProps) {
  return (
    <Section name="Avatars, badges, rows">
      <Row>
        <UserAvatar size={50} src="/pictures/portrait/chan.svg" />
        <UserAvatar size={50} />
        <UserAvatar size={50} src="/nothing" />
        <UserAvatar size={50} useSquare />
        <Badge label={say('預設', 'Default')} />
        <Badge
          type="contained"
          label="$45"
          originalPriceLabel="$50"
          unit={say('月', 'month')}
          leftIcon={{source: <icons.TagSVGIcon color={colorTokens.white} />}}
        />
      </Row>
      <ItemRow
        title={say('銀行', 'Bank')}
        content={say('恒豐銀行 012-345-678', 'Everbright Harbour Bank 012-345-678')}
        rightIcon={<icons.CopySVGIcon />}
      />
      <ItemRow title={say('狀態', 'Status')} content={say('已付款', 'Paid')} hideBorder />
    </Section>
  )
}

const styles = StyleSheet.create({
  wide: {marginHorizontal: -16, gap: 8},
})
