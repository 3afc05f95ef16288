export { DatePickerField } from './DatePickerField';
export { DividerLine } from './DividerLine';
export { ImageTextButton } from './ImageTextButton';
export { PickerField } from './PickerField';
export { SwitchRow } from './SwitchRow';
