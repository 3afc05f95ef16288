import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import {
  type StyleProp,
  StyleSheet,
  Text,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native';
import { emptyPicture } from './pictures';

interface EmptyDataViewProps {
  message?: string;
  style?: StyleProp<ViewStyle>;
  /** Laid over the outer box. */
  emptyTStyle?: StyleProp<ViewStyle>;
}

const nothing = () => {};

/** What a list without content shows. A tap on it goes nowhere, also not to what lies below. */
export function EmptyDataView({ message = '暂无内容', style, emptyTStyle }: EmptyDataViewProps) {
  return (
    <TouchableWithoutFeedback onPress={nothing}>
      <View style={[styles.box, style, emptyTStyle]}>
        <Image source={emptyPicture} style={styles.picture} />
        <Text style={styles.message}>{message}</Text>
      </View>
    </TouchableWithoutFeedback>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, flexShrink: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 180, height: 126, resizeMode: 'contain' },
  message: {
    marginTop: 18,
    fontSize: 14,
    lineHeight: 20,
    textAlign: 'center',
    paddingHorizontal: 32,
    color: color.textSecondary,
  },
});
