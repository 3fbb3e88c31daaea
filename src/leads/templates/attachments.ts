const DOCUMENTS = ['pdf', 'doc', 'docx']

const extensionOf = (url: string) => url.slice(url.lastIndexOf('.') + 1)

/** Separates a template's documents from its pictures, by the end of their URLs. */
export function sortAttachments(urls: readonly (string | null | undefined)[] | undefined) {
  const nonEmptyUrls = Array.isArray(urls) ? urls.filter((url): url is string => Boolean(url)) : []
  const isDocument = (url: string) => DOCUMENTS.includes(extensionOf(url))
  return {documents: nonEmptyUrls.filter(isDocument), pictures: nonEmptyUrls.filter(url => !isDocument(url))}
}
