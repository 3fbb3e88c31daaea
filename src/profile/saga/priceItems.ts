import type {SagaIterator} from 'redux-saga'
import {call, put, select} from 'redux-saga/effects'
import {sagaFetch, triggerLoading, triggerLoadingComplete, UniversalTracker} from '@/core'
import type {
  CREATE_PRICE_ITEM,
  createPriceItem,
  deletePriceItem,
  Outcome,
  ProfileRequestOptions,
  updatePriceItem,
} from '@/core'
import {isSameItem, itemOf} from '../edit/price-list/priceItem'
import type {ProfileId, SupplierItem} from '../requests'
import type {ProfileChanges, SupplierProfileState} from '../state'
import {addPart, deletePart, editPart, fetchChangedProfile, newTemporaryId} from './parts'
import type {Fields} from './parts'
import {getProfileState, hideLoading, profilePath, showErrorSoon} from './requests'

const itemPath = (id: ProfileId) => profilePath('item', `/${encodeURIComponent(id)}`)

type PriceItemAction =
  ReturnType<typeof createPriceItem> | ReturnType<typeof updatePriceItem> | ReturnType<typeof deletePriceItem>

const isCreation = (action: PriceItemAction): action is ReturnType<typeof createPriceItem> => 'profileId' in action

function trackNewItem(profileId: unknown, {price, unit}: Fields) {
  UniversalTracker.mpEventTrack('Pro Package Created', {
    price: typeof price === 'number' ? price / 100 : 'nmi',
    price_unit: unit,
    profile_id: profileId,
    business_model: 'Lead',
  })
  UniversalTracker.incrementFieldMixpanel({profile_item_created: 1})
}

function* sendPriceItem(action: PriceItemAction, data: Fields): SagaIterator<Outcome> {
  if (!isCreation(action)) {
    const send = data.action === 'D' ? deletePart : editPart
    return yield call(send, 'supplierItems', action.payload.itemId, itemPath, data)
  }
  return yield call(addPart, {
    list: 'supplierItems',
    path: profilePath(action.profileId, '/item'),
    data,
    contentKeys: [...action.payload.sentAs, data.subject],
    *correct(item) {
      if (isSameItem(item as SupplierItem, action.data)) return {}
      return yield call(sagaFetch, 'post', itemPath(item.id), {data: {...data, action: 'U'}})
    },
  })
}

/** The price list after a successful change, for when the profile can't be re-fetched. */
function withItem(items: readonly SupplierItem[], action: PriceItemAction): SupplierItem[] {
  if (isCreation(action)) return [...items, itemOf(newTemporaryId(), action.data, items)]
  const {
    payload: {itemId},
    data,
  } = action
  return data.action === 'D'
    ? items.filter(({id}) => id !== itemId)
    : items.map(item => (item.id === itemId ? itemOf(itemId, data, items) : item))
}

/** Adds, updates or deletes a price item. The form itself shows why an item could not be added or updated. */
export function* savePriceItem(action: PriceItemAction): SagaIterator<void> {
  const {profileLocaleId: localeId}: SupplierProfileState = yield select(getProfileState)
  const {entity, showLoading, showError} = action.payload as {entity: typeof CREATE_PRICE_ITEM} & ProfileRequestOptions
  if (showLoading) yield put(triggerLoading())
  const {error}: Outcome = yield call(sendPriceItem, action, {...action.data, localeId})
  if (error) {
    yield put(triggerLoadingComplete())
    if (showError) yield call(showErrorSoon, error)
    yield put({type: entity.FAILURE, error})
    return
  }
  if (isCreation(action)) trackNewItem(action.profileId, action.data)
  const changes: ProfileChanges = yield call(fetchChangedProfile, ({supplierItems}) => ({
    supplierItems: withItem(supplierItems ?? [], action),
  }))
  yield call(hideLoading)
  yield put({type: entity.SUCCESS, changes})
}
