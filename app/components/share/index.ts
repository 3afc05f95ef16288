export { type NewsCardAction, newsShareCard } from './newsShareCard';
export { ShareSheet, type ShareSheetProps } from './ShareSheet';
