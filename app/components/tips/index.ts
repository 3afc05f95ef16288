export { DisplayPopup } from './DisplayPopup';
export type { TipsButton, TipsContent } from './TipsContentView';
export { type ConfirmRecord, type TipRecord, TipsPopup, type TipsPopupProps } from './TipsPopup';
