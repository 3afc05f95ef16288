import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';

/** Height between the header of a main tab and the tab bar, for views of the phone that must be told. */
export const roomOfTab = () => {
  const { bottomHeight, middleContentHeight, navHeight, windowHeight } = globals;
  return Platform.OS === 'android' ? windowHeight - bottomHeight - navHeight : middleContentHeight;
};
