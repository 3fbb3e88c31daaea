export type Share = (content: {message?: string; url?: string; title?: string}) => Promise<void>
