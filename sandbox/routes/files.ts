import {basename, extname} from 'node:path'
import {requireSession, ok, refuse, localized} from '../kit'
import type {UploadedFile} from '../kit'
import {changeAccount} from '../sessions'

const contentTypes: Record<string, string> = {
  '.jpg': 'image/jpeg',
  '.jpeg': 'image/jpeg',
  '.png': 'image/png',
  '.webp': 'image/webp',
  '.gif': 'image/gif',
  '.heic': 'image/heic',
  '.pdf': 'application/pdf',
  '.mp4': 'video/mp4',
  '.mov': 'video/quicktime',
  '.m4a': 'audio/mp4',
  '.aac': 'audio/aac',
  '.mp3': 'audio/mpeg',
  '.webm': 'audio/webm',
}

/** For some files the app sends only the extension as their type. */
const typeOf = ({type}: UploadedFile) => contentTypes[`.${type}`] ?? type

export const filesRoutes = requireSession({
  'POST /api/uploadfile': call => {
    const files = call.files.filter(file => file.name === 'mediaFile' && file.bytes.length > 0)
    if (!files.length) return refuse('00070', localized(call, '沒有收到檔案。', 'No file arrived.'))
    // Identity documents go to the staff for review.
    if (call.body.mediaCategory === 'BGID') changeAccount(call.user, {realNameVerifyStatus: 'READY_REVIEW'})
    const addresses = files.map(file => call.world.saveFile({...file, type: typeOf(file)}))
    // Uploading an account picture also saves it in the account.
    if (call.body.mediaCategory === 'LOGO' && addresses[0]) changeAccount(call.user, {logoUrl: addresses[0]})
    return ok(addresses)
  },

  // The files follow as PUT requests, each to its own signed address and without a session.
  'POST /api/file/uploadTempUrl': call => {
    const names = Array.isArray(call.body.fileNames) ? call.body.fileNames.map(String) : []
    return ok(
      // The reply names files without their folders.
      names
        .map(path => basename(path))
        .map(fileName => {
          const type = contentTypes[extname(fileName).toLowerCase()] ?? 'application/octet-stream'
          const mediaUrl = call.world.saveFile({filename: fileName, type, bytes: new Uint8Array()})
          // A query like that of real signed addresses; the sandbox does not read it.
          const query = new URLSearchParams({signature: String(call.world.nextId('signature')), world: call.world.name})
          return {fileName, contentType: type, mediaUrl, objectUrl: `${mediaUrl}?${query}`}
        }),
    )
  },
})
