import {answerText} from '../request-body/answers'
import {RequestDetailImages} from '../request-body/RequestDetailImages'
import {ItemRow} from './ItemRow'
import {useShownRequest} from './RequestDetailContext'

/** The customer's answers in the order of the request form. */
export function QuestionSection() {
  const {details} = useShownRequest().projectDetail
  return details?.map((answer, index) => (
    <ItemRow
      key={`${index}-${answer.label}`}
      title={answer.label}
      contentPart={
        answer.valueType === 'IMAGE'
          ? {type: 'component', content: <RequestDetailImages imageList={answer.imageValue ?? []} />}
          : {type: 'text', content: answerText(answer)}
      }
    />
  ))
}
