import type {SagaIterator} from 'redux-saga'
import {all, takeLeading} from 'redux-saga/effects'
import {createRequestTypes, fetchEntity, guard} from '@/core'
import type {Action, ErrorRecord} from '@/core'
import type {ProfileId, ProMedia} from '../requests'

export const FETCH_SUPPLIER_GALLERY = createRequestTypes('FETCH_SUPPLIER_GALLERY')
export const UPDATE_SUPPLIER_MEDIA = createRequestTypes('UPDATE_SUPPLIER_MEDIA')

export const fetchSupplierGallery = (supplierId: ProfileId) => ({type: FETCH_SUPPLIER_GALLERY.REQUEST, supplierId})
export const updateSupplierMedia = (medias: ProMedia[]) => ({type: UPDATE_SUPPLIER_MEDIA.REQUEST, data: {medias}})

declare module '@/core/state' {
  interface RootState {
    supplierGallery: SupplierGalleryState
  }
  interface SupplierState {
    gallery: SupplierGalleryState
  }
}

interface SupplierGalleryState {
  gallery: {src?: string; caption?: string; mediaType?: string}[]
  fetchingGallery: boolean
  galleryError: ErrorRecord
  updatingMedia: boolean
  mediaUpdated: boolean
}

const initialState: SupplierGalleryState = {
  gallery: [],
  fetchingGallery: false,
  galleryError: {},
  updatingMedia: false,
  mediaUpdated: false,
}

/** A picture without a URL becomes an empty record, so that the others keep their positions. */
const pictureOf = ({mediaUrl, subject, mediaType}: Partial<ProMedia>) =>
  mediaUrl ? {src: mediaUrl, caption: subject, mediaType} : {}

/** The pro's pictures, from the time before each profile had its own. */
export function supplierGalleryReducer(
  state: SupplierGalleryState = initialState,
  action: Action,
): SupplierGalleryState {
  switch (action.type) {
    case FETCH_SUPPLIER_GALLERY.REQUEST:
      return {...state, fetchingGallery: true, gallery: []}
    case FETCH_SUPPLIER_GALLERY.SUCCESS:
      return {...state, fetchingGallery: false, gallery: ((action.result?.data ?? []) as ProMedia[]).map(pictureOf)}
    case FETCH_SUPPLIER_GALLERY.FAILURE:
      return {...state, fetchingGallery: false, galleryError: action.error ?? {}}
    case UPDATE_SUPPLIER_MEDIA.REQUEST:
      return {...state, updatingMedia: true, mediaUpdated: false}
    case UPDATE_SUPPLIER_MEDIA.SUCCESS:
      return {...state, updatingMedia: false, mediaUpdated: true}
    case UPDATE_SUPPLIER_MEDIA.FAILURE:
      return {...state, updatingMedia: false, mediaUpdated: false}
    default:
      return state
  }
}

const fetchGallery = ({supplierId}: ReturnType<typeof fetchSupplierGallery>) =>
  fetchEntity(FETCH_SUPPLIER_GALLERY, 'get', `/api/supplier/media/${encodeURIComponent(supplierId)}`)
const updateMedia = ({data}: ReturnType<typeof updateSupplierMedia>) =>
  fetchEntity(UPDATE_SUPPLIER_MEDIA, 'post', '/api/supplier/media', {data})

export function* SupplierGallerySaga(): SagaIterator<void> {
  yield all([
    takeLeading(FETCH_SUPPLIER_GALLERY.REQUEST, guard(fetchGallery)),
    takeLeading(UPDATE_SUPPLIER_MEDIA.REQUEST, guard(updateMedia)),
  ])
}
