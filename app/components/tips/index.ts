export { DisplayPopup } from './DisplayPopup';
export { TipsPopup } from './TipsPopup';
