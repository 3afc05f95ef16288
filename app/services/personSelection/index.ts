export { convertToUser } from './convertToUser';
export { answerOpener, answerWithChoice } from './handBack';
export * from './selection';
export type * from './types';
