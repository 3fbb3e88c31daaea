import {toJson} from './kit'
import type {World} from './kit'
import {findAccount, openSession, signedInUser} from './sessions'

/** JSON that is safe inside a script element. */
const inScript = (value: unknown): string => JSON.stringify(value).replace(/</g, '\\u003c')

/** Sets the page's clock to the time of its world. */
const clockScript = (ahead: number) => `<script>
{
  const RealDate = Date
  const now = () => RealDate.now() + ${ahead}
  Date = new Proxy(RealDate, {
    construct: (_, args, newTarget) => Reflect.construct(RealDate, args.length ? args : [now()], newTarget),
    get: (_, name) => name === 'now' ? now : RealDate[name],
  })
}
</script>`

/** Fills localStorage and cleans the address: with the parameters, a reload after signing out would sign in again. */
const keysScript = (keys: Record<string, string>) => `<script>
for (const [key, value] of Object.entries(${inScript(keys)})) localStorage.setItem(key, value)
{
  const address = new URL(location.href)
  for (const item of ['as', 'locale', 'country']) address.searchParams.delete(item)
  history.replaceState(history.state, '', address)
}
</script>`

/** Adds to the page what the device already has when the app starts: the time, a session, a language. */
export const withDevice = (html: string, world: World, {searchParams: query, origin}: URL): string => {
  const keys: Record<string, string> = {}
  const who = query.get('as')
  if (who) {
    const user = findAccount(world, who)
    if (!user) throw new Error(`The world "${world.name}" has no account "${who}".`)
    const {nftoken, ...account} = signedInUser(user, openSession(world, user))
    Object.assign(keys, {
      nftoken,
      auth: toJson({user: account, isAuthenticated: true}, origin),
      locale: 'zh-hk',
      country: 'HK',
    })
  }
  for (const name of ['locale', 'country']) {
    const value = query.get(name)
    if (value) keys[name] = value
  }
  const scripts = [world.ahead && clockScript(world.ahead), Object.keys(keys).length && keysScript(keys)]
  return html.replace(/<head[^>]*>/i, head => head + scripts.filter(Boolean).join(''))
}
