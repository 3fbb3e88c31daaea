import type {Routes} from './kit'

/**
 * Every feature of the sandbox: its seeds make the feature's part of a new world,
 * its routes answer the app, its controls answer tests under /sandbox/.
 */
export const features = {} satisfies Record<string, {seed: () => object; routes: Routes; controls?: Routes}>

type Features = typeof features
export type WorldData = {[Name in keyof Features]: Features[Name] extends {seed: () => infer Data} ? Data : never}
