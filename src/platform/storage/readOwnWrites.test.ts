import {readOwnWrites} from './readOwnWrites'

const slowDisk = () => {
  const disk = new Map<string, string>()
  const waiting: (() => void)[] = []
  const store = readOwnWrites({
    read: async key => disk.get(key) ?? null,
    write: (key, value) =>
      new Promise(resolve => {
        waiting.push(() => {
          if (value === null) disk.delete(key)
          else disk.set(key, value)
          resolve()
        })
      }),
  })
  const settle = async () => {
    for (let turn = 0; turn < 20; turn++) {
      waiting.shift()?.()
      await Promise.resolve()
    }
  }
  return {disk, store, settle}
}

test('a read returns the newest value even while it is being written, and the last write wins', async () => {
  const {disk, store, settle} = slowDisk()
  void store.set('locale', 'en')
  expect(await store.get('locale')).toBe('en')
  void store.set('locale', null)
  expect(await store.get('locale')).toBeNull()
  const last = store.set('locale', 'zh-hk')
  expect(await store.get('locale')).toBe('zh-hk')

  await settle()
  await last
  expect(disk.get('locale')).toBe('zh-hk')
  expect(await store.get('locale')).toBe('zh-hk')
})

test('a failed write rejects and does not block the next one', async () => {
  const disk = new Map<string, string>()
  let isFull = true
  const store = readOwnWrites({
    read: async key => disk.get(key) ?? null,
    write: async (key, value) => {
      if (isFull) throw new Error('The disk is full')
      disk.set(key, value ?? '')
    },
  })
  await expect(store.set('a', '1')).rejects.toThrow('full')
  isFull = false
  await store.set('a', '2')
  expect(await store.get('a')).toBe('2')
})
