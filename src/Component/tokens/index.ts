/**
 * Colours, type and measures by name. Three generations stand side by side, because screens choose
 * by name: `colorTokens` and `typography` are the current set, `colorsV1` and `typographyV1` the
 * set of the Material-style controls, `legacyColors` that of the oldest screens.
 */
export * from './colors'
export * from './controls'
export * from './metrics'
export * from './type'
