import { apiTableIndex } from '../api';
import { type AppConstants, appConstants } from './appConstants';
import { OtherConfig, StorageConfig } from './layout';

export { baseUrls } from './baseUrls';
export { hostAddress, setting } from './settings';
export { appConstants, OtherConfig };

type Config = Omit<typeof apiTableIndex, keyof AppConstants> & {
  OtherConfig: typeof OtherConfig;
  StorageConfig: typeof StorageConfig;
} & AppConstants;

/** One flat object. `Login` is the group of sign-in texts here; its addresses are in `apiTableIndex`. */
export const config: Readonly<Config> = Object.freeze<any>(
  // Inherited, as the tables of the features come later.
  Object.create(apiTableIndex, {
    ...Object.getOwnPropertyDescriptors({ OtherConfig, StorageConfig }),
    ...Object.getOwnPropertyDescriptors(appConstants),
  }),
);
