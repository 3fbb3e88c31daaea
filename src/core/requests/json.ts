/** Removes nulls in place: for a missing value the back end may send null or leave out the field. */
function dropNulls(value: unknown): void {
  if (Array.isArray(value)) {
    const entries = value as unknown[]
    for (let index = entries.length - 1; index >= 0; index--) {
      if (entries[index] === null) entries.splice(index, 1)
      else dropNulls(entries[index])
    }
  } else if (typeof value === 'object' && value !== null) {
    const record = value as Record<string, unknown>
    for (const name of Object.keys(record)) {
      if (record[name] === null) delete record[name]
      else dropNulls(record[name])
    }
  }
}

/** Parses a reply and removes its nulls. Returns undefined if it is not JSON. */
export function readJson(text: string): unknown {
  try {
    const value: unknown = JSON.parse(text)
    dropNulls(value)
    return value ?? undefined
  } catch {
    return undefined
  }
}
