/** Opens the browser's file dialog; null if the pro closes it without choosing a file. */
export const chooseFiles = (options: {accept: string; multiple: boolean; capture?: boolean}): Promise<File[] | null> =>
  new Promise(resolve => {
    const input = document.createElement('input')
    input.type = 'file'
    input.accept = options.accept
    input.multiple = options.multiple
    if (options.capture) input.capture = 'environment'
    input.hidden = true
    const answer = (files: File[] | null) => {
      input.remove()
      resolve(files)
    }
    input.onchange = () => answer(input.files?.length ? [...input.files] : null)
    input.oncancel = () => answer(null)
    // Some browsers open the dialog only for an element of the page.
    document.body.append(input)
    input.click()
  })

/** Gives the file a URL that ends in its name, as file URIs on phones do. */
export const urlWithName = (file: Blob, name: string): string =>
  `${URL.createObjectURL(file)}#/${encodeURIComponent(name)}`

export const readAsBase64 = (file: Blob): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(String(reader.result).replace(/^[^,]*,/, ''))
    reader.onerror = () => reject(reader.error ?? new Error('The file cannot be read'))
    reader.readAsDataURL(file)
  })
