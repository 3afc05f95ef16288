import { appStyles } from '@app/services/theme';

export const BAR_HEIGHT = 50;

/** Room for the line at the lower edge of some phones. */
export const spaceBelow = () => (appStyles.kDefine.IsIphoneX ? 34 : 0);
