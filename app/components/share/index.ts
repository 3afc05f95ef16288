export { ShareSheet, type ShareSheetProps } from './ShareSheet';
