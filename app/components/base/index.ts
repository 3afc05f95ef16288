export { BaseComponent } from './BaseComponent';
export { BasePage } from './BasePage';
export { basicUtils } from './basicUtils';
export { tracked } from './tracked';
export { useBasicApi } from './useBasicApi';
