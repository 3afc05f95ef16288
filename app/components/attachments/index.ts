export { type AttachmentOpenRequest, openAccessoryFile } from './openAccessoryFile';
