export { miniProgramAuth } from './miniProgramAuth';
export { miniProgramBridge } from './miniProgramBridge';
export type * from './types';
