/**
 * Design tokens: colours, text styles and sizes. There are three generations of them: new code uses `colorTokens` and
 * `typography`. The Material-style controls use `colorsV1` and `typographyV1`, the oldest screens `legacyColors`.
 */
export * from './colors'
export * from './controls'
export * from './metrics'
export * from './type'
