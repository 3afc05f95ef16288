export { RecordPage } from './RecordPage';
export { RecordView } from './RecordView';
export { type RecordFile, type RecordLine, type RecordSection, section } from './types';
