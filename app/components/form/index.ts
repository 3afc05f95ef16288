export { FormRows } from './FormRows';
export { type FormField, problemOf } from './fields';
