import { Images } from '@app/components/images';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { PlanEntry } from '../types';

interface EntryListProps {
  entries: readonly PlanEntry[];
  isChosen: (entry: PlanEntry) => boolean;
  onChoose: (entry: PlanEntry) => void;
}

const nameOf = ({ specialCityName, label, cnName, name }: PlanEntry): string =>
  specialCityName || label || cnName || name || '';

const MAX_HEIGHT = 400;
/** More fill the list in any case: then only those in sight are drawn. */
const MANY = 12;

/** The plans or projects that a row offers. */
export function EntryList({ entries, isChosen, onChoose }: EntryListProps) {
  const draw = (entry: PlanEntry, at: number) => {
    const isCurrent = isChosen(entry);
    return (
      <TouchableOpacity
        key={at}
        role="option"
        aria-selected={isCurrent}
        style={styles.entry}
        onPress={() => onChoose(entry)}
      >
        <Text style={[styles.name, isCurrent && styles.current]}>{nameOf(entry)}</Text>
        {isCurrent && <Image source={Images.selectedIcon.source} style={styles.tick} />}
      </TouchableOpacity>
    );
  };
  if (entries.length <= MANY) return <ScrollView style={styles.few}>{entries.map(draw)}</ScrollView>;
  return (
    <FlatList
      data={entries}
      usualRowHeight={45}
      initialScrollIndex={Math.max(0, entries.findIndex(isChosen) - 2)}
      renderItem={({ item, index }) => draw(item, index)}
      style={styles.many}
    />
  );
}

const styles = StyleSheet.create({
  few: { flexGrow: 0, maxHeight: MAX_HEIGHT },
  many: { height: MAX_HEIGHT },
  entry: {
    minHeight: 44,
    marginHorizontal: 16,
    paddingVertical: 12,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  current: { color: color.primary },
  // The picture is square: its upper and lower margins are left out.
  tick: { width: 14, height: 10, marginLeft: 12, resizeMode: 'cover' },
});
