import { Platform } from '@app/services/native/host';
import { View } from 'react-native';

/** Room after the last row of a tab. */
export const ListEnd = () => <View style={{ height: Platform.OS === 'ios' ? 100 : 150 }} />;
