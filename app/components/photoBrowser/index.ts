export { PhotoBrowserPage, type PhotoBrowserParams } from './PhotoBrowserPage';
export type { PhotoRecord } from './photos';
