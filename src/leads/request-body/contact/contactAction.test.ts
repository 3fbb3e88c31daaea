import type {ProjectDetail} from '../../requests'
import {askStepOf, contactActionOf} from './contactAction'
import type {PhoneState} from './contactAction'

test.each<[string, PhoneState]>([
  ['ask', {}],
  ['ask', {viewPhone: false, consumerPhoneShared: true}],
  ['waiting', {viewPhone: true, consumerPhoneShared: false}],
  ['contact', {viewPhone: true}],
  ['none', {viewPhone: true, consumerPhoneShared: true}],
])('the button beside the phone number is "%s" for %j', (action, phone) => {
  expect(contactActionOf(phone)).toBe(action)
})

test.each<[string, ProjectDetail, PhoneState, boolean]>([
  ['send', {}, {consumerPhoneShared: false}, false],
  ['nothing', {quoteId: 'q', askViewPhoneBefore: true}, {consumerPhoneShared: true}, false],
  ['nothing', {quoteId: 'q'}, {viewPhone: true, consumerPhoneShared: false}, true],
  ['explain', {quoteId: 'q'}, {}, false],
  ['send', {quoteId: 'q'}, {}, true],
  ['send', {quoteId: 'q', askViewPhoneBefore: true, type: 'IM'}, {}, false],
  ['nothing', {quoteId: 'q', type: 'IM'}, {}, false],
])(
  'a press on "ask" leads to "%s" for request %j and quote %j (explanation read: %s)',
  (step, project, phone, hasReadTip) => {
    expect(askStepOf(project, phone, hasReadTip)).toBe(step)
  },
)
