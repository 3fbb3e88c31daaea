export type AppStatus = 'active' | 'inactive' | 'background'
export interface AppState {
  current(): AppStatus
  onChange(listener: (status: AppStatus) => void): () => void
}
