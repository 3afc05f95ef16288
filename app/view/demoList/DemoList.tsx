import { Platform } from '@app/services/native/host';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { DATA } from './demos';

export const DemoList = () => (
  <ScrollView
    style={[styles.list, Platform.OS === 'android' && { marginTop: appStyles.cssSize.StatusBarHeight }]}
  >
    {DATA.map(({ title, scene }) => (
      <TouchableOpacity key={scene} role="button" style={styles.row} onPress={() => jumpToPage(scene)}>
        <Text style={styles.title}>{title}</Text>
      </TouchableOpacity>
    ))}
  </ScrollView>
);

const styles = StyleSheet.create({
  list: { flex: 1, backgroundColor: color.container },
  row: { padding: 12 },
  title: { fontSize: 32, color: color.textPrimary },
});
