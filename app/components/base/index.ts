export { BaseComponent } from './BaseComponent';
export { BasePage } from './BasePage';
export { basicUtils, type DialogOptions } from './basicUtils';
export type { PageProps } from './PlainPage';
export { useBasicApi } from './useBasicApi';
