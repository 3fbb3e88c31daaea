export interface Orientation {
  lock(to: 'portrait' | 'landscape'): Promise<void>
}
