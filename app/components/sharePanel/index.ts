export { captureView } from './captureView';
export { ShareItem } from './ShareItem';
export { type ChatCardBlock, SharePanel, type SharePanelProps } from './SharePanel';
