export {
  attachmentFolder,
  attachmentOpener,
  attachmentPlace,
  fileStreamAddress,
  hasAttachment,
  openDocument,
} from './attachmentOpener';
export { base64FileWriter } from './base64FileWriter';
export { downloadTools } from './downloadTools';
export { fileHelper } from './fileHelper';
export { InsecureAddress } from './transfers';
export type * from './types';
