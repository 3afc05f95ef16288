import { appStyles } from '@app/services/theme';
import { View } from 'react-native';

/** Keeps the end of a page clear of the bar at the lower edge of phones without a home button. */
export const BottomSpace = () => (appStyles.kDefine.IsIphoneX ? <View style={{ height: 34 }} /> : null);
