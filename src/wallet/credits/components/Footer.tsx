import type {ReactNode} from 'react'
import {StyleSheet, Text, View} from 'react-native'
import {FormattedMessage} from 'react-intl'
import {PaymentMark} from '@/Component/pictures/PaymentMark'
import type {Displayable} from '@/Component/displayable'
import {OwnText} from '@/Component/texts/OwnText'
import {appColors, colorTokens, typography} from '@/Component/tokens'
import {device} from '@/platform/device'

/** The payment methods, refund policy and validity of credits. */
export const Footer = () => (
  <View style={styles.footer}>
    {device.os === 'android' && (
      <Section
        title={
          <OwnText
            id="paymentScreen.paymentSelectSection.paymentLabel"
            defaultMessage="付款方法"
            english="Payment methods"
          />
        }
      >
        <View style={styles.marks}>
          <PaymentMark mark="payme" width={58} height={32} />
          <PaymentMark mark="alipayhk" width={98} height={32} />
        </View>
        <View style={styles.marks}>
          <PaymentMark mark="amex" width={50} height={28} />
          <PaymentMark mark="visa" width={50} height={28} />
          <PaymentMark mark="mastercard" width={50} height={28} />
          <PaymentMark mark="stripe" width={102} height={28} />
        </View>
      </Section>
    )}
    <Section title={<FormattedMessage id="supplier.buyCredit.footer.refundPolicy.header" defaultMessage="退款政策" />}>
      <Text style={styles.text}>
        <FormattedMessage
          id="supplier.buyCredit.footer.refundPolicy.body"
          defaultMessage="所有出售的 Vako 金幣均不設退款。而報價費的退款政策為：如果客戶過了48小時沒有查看你的報價訊息和你（服務專家）沒有查看客戶的聯絡號碼，我們會在之後的24小時內將報價時使用的 Vako 金幣退回到你的 Vako 帳戶。免費金幣所作出的報價，並不適用於此退款政策。"
        />
      </Text>
    </Section>
    <Section
      title={<FormattedMessage id="supplier.buyCredit.footer.creditEffectivePeriod" defaultMessage="金幣有效期" />}
    >
      <Text style={styles.text}>
        <FormattedMessage
          id="supplier.buyCredit.footer.creditEffectivePeriodContent"
          defaultMessage="所購買的金幣具一年有效期"
        />
      </Text>
    </Section>
  </View>
)

const Section = ({title, children}: {title: Displayable; children: ReactNode}) => (
  <View style={styles.section}>
    <SectionHeader text={title} />
    {children}
  </View>
)

const SectionHeader = ({text}: {text: Displayable}) => (
  <View style={styles.header}>
    <View style={styles.bar} />
    <Text role="heading" style={typography.BodyBold}>
      {text}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  footer: {rowGap: 8},
  section: {padding: 16, rowGap: 12, backgroundColor: colorTokens.white},
  header: {flexDirection: 'row', alignItems: 'center', columnGap: 8},
  bar: {width: 4, height: 18, borderRadius: 2, backgroundColor: appColors.main},
  marks: {flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8},
  text: {...typography.SmallLight, lineHeight: 20, color: colorTokens.grey50},
})
