import { color } from '@app/services/theme';
import { StyleSheet, Text } from 'react-native';

const noMore = '已经没有更多数据';

/** What the lists behind the numbers say at their end, also when nothing stands above it. */
export const listEnd = {
  footerRefreshingText: '正在加载中',
  footerFailureText: '加载数据失败',
  footerNoMoreDataText: noMore,
  renderEmptyView: () => <Text style={styles.text}>{noMore}</Text>,
};

const styles = StyleSheet.create({
  text: { padding: 20, fontSize: 14, lineHeight: 20, textAlign: 'center', color: color.refreshFooterText },
});
