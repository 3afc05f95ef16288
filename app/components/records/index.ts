export { RecordPage } from './RecordPage';
export { RecordView } from './RecordView';
export { type RecordFileEntry as RecordFile, type RecordLine, type RecordSection, section } from './types';
