export { BaseComponent } from './BaseComponent';
export { BasePage } from './BasePage';
export { basicUtils } from './basicUtils';
export { DayWatch, daily } from './daily';
export { tracked } from './tracked';
export { useBasicApi } from './useBasicApi';
