import type {ProjectDetail, Quote} from '../requests'
import {askStepOf, contactStateOf} from './contactState'
import type {AskStep, ContactState} from './contactState'

const quoted = {quoteId: 'q', categoryId: 'HMRE'}

test.each<[ContactState, ProjectDetail, Quote]>([
  ['none', {}, {viewPhone: false}],
  ['none', {...quoted, categoryId: 'LHDAH'}, {viewPhone: false}],
  ['ask', quoted, {viewPhone: false}],
  ['waiting', {...quoted, consumerPhoneShared: false, chargeVersion: 2, askViewPhone: true}, {viewPhone: true}],
  ['waiting', {...quoted, consumerPhoneShared: false, chargeVersion: 1}, {viewPhone: true}],
  ['none', {...quoted, consumerPhoneShared: false, chargeVersion: 1, askViewPhone: true}, {viewPhone: true}],
  ['none', {...quoted, consumerPhoneShared: true, askViewPhone: true}, {viewPhone: true}],
  ['contact', {...quoted, askViewPhone: true}, {viewPhone: true}],
  ['none', {...quoted, askViewPhone: true}, {}],
])('the contact state is "%s" for request %j and quote %j', (state, project, quote) => {
  expect(contactStateOf(project, quote)).toBe(state)
})

test.each<[AskStep, ProjectDetail]>([
  ['send', {...quoted, consumerPhoneShared: false}],
  ['send', {...quoted, askViewPhoneBefore: true, type: 'IM'}],
  ['explain', quoted],
  ['nothing', {...quoted, type: 'IM'}],
])('a press on "ask" leads to "%s" for request %j', (step, project) => {
  expect(askStepOf(project)).toBe(step)
})
