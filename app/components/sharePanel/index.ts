export { captureAsData, captureView } from './captureView';
export { SharePanel, type SharePanelProps } from './SharePanel';
