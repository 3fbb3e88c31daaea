import {fakeHttp} from '@/platform/http/fake'
import type {ScriptedReply} from '@/platform/http/fake'
import {changePassword} from './changePassword'

/** An account whose replies can get lost. */
function account(password: string) {
  const state = {password, lostAnswers: 0, isOffline: false}
  fakeHttp.reply = ({url, body}): ScriptedReply | null => {
    if (state.isOffline) return null
    const sent = JSON.parse(String(body)) as {password: string; newPassword: string}
    const isRight = sent.password === state.password
    if (url.includes('resetpassword') && isRight) state.password = sent.newPassword
    if (url.includes('resetpassword') && state.lostAnswers-- > 0) return null
    return {json: {success: isRight, errorCode: isRight ? undefined : '00014'}}
  }
  return state
}
const change = (oldPassword: string, newPassword: string) =>
  changePassword({loginId: '+85291234567', oldPassword, newPassword})

test('after lost replies, the next change finds out which password is valid', async () => {
  const state = account('first')
  state.lostAnswers = 2
  await expect(change('first', 'second')).rejects.toMatchObject({isNetworkIssue: true})
  await expect(change('first', 'third')).rejects.toMatchObject({isNetworkIssue: true})
  await expect(change('wrong', 'fourth')).rejects.toMatchObject({errorCode: '00014'})
  await expect(change('first', 'fourth')).resolves.toEqual({success: true})
  expect(state.password).toBe('fourth')
})

test('a change that never arrived is sent again, and a wrong old password is still refused', async () => {
  const state = account('first')
  state.isOffline = true
  await expect(change('first', 'second')).rejects.toMatchObject({isNetworkIssue: true})
  state.isOffline = false
  await expect(change('wrong', 'second')).rejects.toMatchObject({errorCode: '00014'})
  await expect(change('first', 'second')).resolves.toEqual({success: true})
  expect(state.password).toBe('second')
})
