export { BaseComponent } from './BaseComponent';
export { BasePage, type PageProps } from './BasePage';
export { basicUtils, type DialogOptions } from './basicUtils';
export { useBasicApi } from './useBasicApi';
