export { captureView } from './captureView';
export { ShareItem } from './ShareItem';
export { SharePanel, type SharePanelProps } from './SharePanel';
