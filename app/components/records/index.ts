export { openRecordFile } from './openRecordFile';
export { RecordPage } from './RecordPage';
export { RecordView } from './RecordView';
export { type RecordFile, type RecordLine, type RecordPerson, type RecordSection, section } from './types';
