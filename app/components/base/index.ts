export { BaseComponent } from './BaseComponent';
export { BasePage } from './BasePage';
export { basicUtils, type DialogOptions } from './basicUtils';
export type { PageProps } from './PlainPage';
export { tracked } from './tracked';
export { useBasicApi } from './useBasicApi';
