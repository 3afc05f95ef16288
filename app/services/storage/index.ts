export { storageCallbacks } from './storageCallbacks';
export { createStorageUtil, storageUtil } from './storageUtil';
export * from './types';
export { userCacheCleaner } from './userCacheCleaner';
