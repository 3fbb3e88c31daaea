/** A random id in the format of a UUID. The phones' JavaScript engine has no `crypto.randomUUID`. */
export const randomId = () =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, letter => {
    const digit = Math.floor(Math.random() * 16)
    return (letter === 'x' ? digit : (digit % 4) + 8).toString(16)
  })
