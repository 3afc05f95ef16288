import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';

/** Words of the approval centre, in the user's language. */
export const approvalTexts = () =>
  globals.userInfo?.isEnus ? appConstants.workDescEN : appConstants.workDescCN;
