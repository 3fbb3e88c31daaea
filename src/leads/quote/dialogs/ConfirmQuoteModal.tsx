import {FormattedMessage} from 'react-intl'
import {DialogWrapper} from '@/Component/layers/DialogWrapper'
import {checkIsFreeQuote} from '../../leadRules'
import type {ProjectDetail} from '../../requests'

interface ConfirmQuoteModalProps {
  requestDetail: ProjectDetail
  visible: boolean
  onPress: () => void
  onCancel: () => void
}

/** The last step before a quote is sent: says whether and how it is charged. */
export function ConfirmQuoteModal({requestDetail, visible, onPress, onCancel}: ConfirmQuoteModalProps) {
  return (
    <DialogWrapper
      visible={visible}
      {...chargeTextsOf(requestDetail)}
      actions={[
        {
          label: <FormattedMessage id="supplier.requestQuote.buyCredit.cancel" defaultMessage="取消" />,
          color: 'grey',
          onPress: onCancel,
        },
        {
          label: <FormattedMessage id="supplier.requestQuote.buyCredit.confirm" defaultMessage="確認" />,
          color: 'appColor',
          onPress,
        },
      ]}
    />
  )
}

const paidTitle = <FormattedMessage id="supplier.requestQuote.confirmQuote.title" defaultMessage="發出報價需支付金幣" />

function chargeTextsOf(request: ProjectDetail) {
  const {recommendReqPro, chargeVersion, requireCredit: credit, chargeMessage, phoneVerified} = request
  if (recommendReqPro) {
    return {
      header: (
        <FormattedMessage
          id="supplier.requestQuote.confirmQuote.recommendProQuoteTitle"
          defaultMessage="享受免費報價"
        />
      ),
      message: (
        <FormattedMessage
          id="supplier.requestQuote.confirmQuote.recommendProQuoteContent"
          defaultMessage="在推薦專家功能測試期間，獲客人主動查詢的報價一律免費，金幣不會從戶口中扣除。"
        />
      ),
    }
  }
  if (chargeVersion === 2 && checkIsFreeQuote(request)) {
    return {
      header: <FormattedMessage id="supplier.requestQuote.confirmQuote.freeQuoteTitle" defaultMessage="免費報價模式" />,
      message: (
        <FormattedMessage
          id="supplier.requestQuote.confirmQuote.freeQuoteMessage"
          defaultMessage="發送本次報價為免費。如發報價後成功邀請客戶分享聯絡電話，{credit}金幣將自動從戶口中扣除。"
          values={{credit}}
        />
      ),
    }
  }
  if (chargeVersion === 2) {
    return {
      header: paidTitle,
      message: (
        <FormattedMessage
          id="supplier.requestQuote.confirmQuote.paidQuoteMessage"
          defaultMessage="發送本次報價需要{credit}金幣。客戶48小時沒有查看報價和專家沒有查看客戶的聯絡電話，金幣將自動退回。"
          values={{credit}}
        />
      ),
    }
  }
  return {
    header: paidTitle,
    message: (
      <>
        {chargeMessage}
        {!phoneVerified && (
          <>
            {'\n\n'}
            <FormattedMessage
              id="supplier.requestQuote.confirmQuote.noPhoneInclude"
              defaultMessage="請注意：此客人還沒提供電話號碼"
            />
          </>
        )}
      </>
    ),
  }
}
