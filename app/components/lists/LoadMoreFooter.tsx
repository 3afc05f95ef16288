import { color } from '@app/services/theme';
import {
  ActivityIndicator,
  type StyleProp,
  StyleSheet,
  Text,
  TouchableHighlight,
  View,
  type ViewStyle,
} from 'react-native';

interface LoadMoreFooterProps {
  isLoading?: boolean;
  isAllLoaded?: boolean;
  onPress?: () => void;
  /** Laid over the upper strip. */
  separatorStyle?: StyleProp<ViewStyle>;
}

/** Foot of a list that loads its next page on request. */
export function LoadMoreFooter({ isLoading, isAllLoaded, onPress, separatorStyle }: LoadMoreFooterProps) {
  const text = (words: string) => <Text style={styles.text}>{words}</Text>;
  return (
    <View style={styles.footer}>
      <View style={[styles.strip, separatorStyle]} />
      {isAllLoaded ? (
        <View style={styles.middle}>{text('没有数据了')}</View>
      ) : isLoading ? (
        <View style={styles.middle}>
          <ActivityIndicator size="small" color={color.colorGrayText} />
        </View>
      ) : (
        <TouchableHighlight style={styles.middle} underlayColor="gray" onPress={onPress}>
          {text('点击加载更多')}
        </TouchableHighlight>
      )}
      <View style={styles.strip} />
    </View>
  );
}

const styles = StyleSheet.create({
  strip: { height: 5 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: color.colorBgWhite },
  text: { fontSize: 14, color: color.colorBlackText },
  footer: { height: 50, backgroundColor: color.colorBgGray },
});
