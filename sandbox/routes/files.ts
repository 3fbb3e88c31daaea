import {basename, extname} from 'node:path'
import {forUsers, ok, refuse, say} from '../kit'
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

/** The app names some files by their ending alone. */
const typeOf = ({type}: UploadedFile) => contentTypes[`.${type}`] ?? type

export const filesRoutes = forUsers({
  'POST /api/uploadfile': call => {
    const files = call.files.filter(file => file.name === 'mediaFile' && file.bytes.length > 0)
    if (!files.length) return refuse('00070', say(call, '沒有收到檔案。', 'No file arrived.'))
    // Papers of a person or company go to the staff, who check them.
    if (call.body.mediaCategory === 'BGID') changeAccount(call.user, {realNameVerifyStatus: 'READY_REVIEW'})
    const addresses = files.map(file => call.world.keepFile({...file, type: typeOf(file)}))
    // The person's own picture changes with the upload.
    if (call.body.mediaCategory === 'LOGO' && addresses[0]) changeAccount(call.user, {logoUrl: addresses[0]})
    return ok(addresses)
  },

  // The files themselves follow with PUT, each to its own address and without a session.
  'POST /api/file/uploadTempUrl': call => {
    const names = Array.isArray(call.body.fileNames) ? call.body.fileNames.map(String) : []
    return ok(
      // Of a path only the end comes back.
      names
        .map(path => basename(path))
        .map(fileName => {
          const type = contentTypes[extname(fileName).toLowerCase()] ?? 'application/octet-stream'
          const mediaUrl = call.world.keepFile({filename: fileName, type, bytes: new Uint8Array()})
          // Without a cookie only the address tells to which world the file belongs.
          const query = new URLSearchParams({signature: String(call.world.nextId('signature')), world: call.world.name})
          return {fileName, contentType: type, mediaUrl, objectUrl: `${mediaUrl}?${query}`}
        }),
    )
  },
})
