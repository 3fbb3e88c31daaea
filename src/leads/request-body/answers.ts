import type {RequestAnswer} from '../requests'

const TEXT_TYPES = ['TEXT', 'DATETIME', 'ADDRESS']

/** What the customer wrote or chose; empty for pictures, and for types that this app does not know. */
export const answerText = ({valueType, value}: RequestAnswer): string =>
  TEXT_TYPES.includes(valueType) && value ? value.join(', ') : ''
