export { RecordPage } from './RecordPage';
export { RecordView } from './RecordView';
export { type RecordFileEntry, type RecordLine, type RecordSection, section } from './types';
