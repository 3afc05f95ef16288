export { FormPage } from './FormPage';
export { FormRows } from './FormRows';
export type { FormField } from './fields';
export { firstProblem, problemOf, trimmed } from './problems';
export { Line, ValueLine } from './rows/Line';
export { LongText } from './rows/LongText';
export { ValueRow } from './rows/ValueRow';
export { rowsOf } from './rowsOf';
export { uploaded } from './uploaded';
