export { PhotoBrowserPage } from './PhotoBrowserPage';
export type { PhotoRecord } from './photos';
