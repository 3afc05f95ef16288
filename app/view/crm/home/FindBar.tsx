import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { color } from '@app/services/theme';
import type { ImageSourcePropType } from 'react-native';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface FindBarProps {
  onSearch: () => void;
  onFilter: () => void;
  /** The list is narrowed to one kind of customer, which nothing else shows. */
  isFiltered?: boolean;
}

function Tool({
  title,
  source,
  onPress,
  isOn,
}: {
  title: string;
  source: ImageSourcePropType;
  onPress: () => void;
  isOn?: boolean;
}) {
  const tint = isOn ? color.primary : color.textPrimary;
  return (
    <TouchableOpacity role="button" style={styles.tool} onPress={onPress}>
      <Image source={source} style={[styles.icon, isOn && { tintColor: tint }]} />
      <Text style={{ fontSize: 14, color: tint }}>{title}</Text>
    </TouchableOpacity>
  );
}

/** Ways to find a customer, above the list. */
export function FindBar({ onSearch, onFilter, isFiltered }: FindBarProps) {
  return (
    <View style={styles.bar}>
      <Tool title="搜索" source={Images.ic_cmh_search.source} onPress={onSearch} />
      <Tool title="筛选" source={Images.ic_cmh_filtrate.source} onPress={onFilter} isOn={isFiltered} />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { minHeight: 44, flexDirection: 'row', backgroundColor: color.container },
  tool: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  icon: { width: 18, height: 18 },
});
