export { FormPage } from './FormPage';
export { FormRows } from './FormRows';
export type { FormField } from './fields';
export { firstProblem, problemOf, trimmed } from './problems';
export { rowsOf } from './rowsOf';
export { uploaded } from './uploaded';
