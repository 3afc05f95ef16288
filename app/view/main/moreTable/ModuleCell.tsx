import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { TabBarModuleItem } from '../host/globals';
import { ownIconOf } from '../host/TabItem';

interface ModuleCellProps {
  item: TabBarModuleItem;
  size: number;
  onPress: (item: TabBarModuleItem) => void;
}

/** Round icon of a tab with its name below. */
export function ModuleCell({ item, size, onPress }: ModuleCellProps) {
  const { ext, keyValue, cnName, selectIconUrl, noSelectIconUrl } = item.basicModule;
  const scene = globals.myActions.currentScene;
  const uri = scene === `_${keyValue}` || scene === `_${ext}` ? selectIconUrl : noSelectIconUrl;
  const own = ownIconOf(item);
  const Picture = host.views.AutoRotateImageView;
  return (
    <TouchableOpacity
      role="button"
      style={{ width: size, alignItems: 'center' }}
      onPress={() => onPress(item)}
    >
      <View style={[styles.circle, { width: size, height: size, borderRadius: size / 2 }]}>
        <Picture source={uri ? { uri } : own} defaultSource={own} resizeMode="contain" style={styles.icon} />
      </View>
      <Text numberOfLines={1} style={styles.name}>
        {cnName}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  circle: { alignItems: 'center', justifyContent: 'center', backgroundColor: color.colorMoreTableBackground },
  icon: { width: 24, height: 24 },
  name: {
    // Five signs also where texts are larger.
    width: 79,
    maxWidth: 79,
    marginTop: 6,
    fontSize: 12,
    lineHeight: 16,
    textAlign: 'center',
    color: color.colorMoreTableText,
  },
});
