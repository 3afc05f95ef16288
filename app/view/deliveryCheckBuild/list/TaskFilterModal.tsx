import { DividerLine } from '@app/components/formRow';
import { EmptyDataView } from '@app/components/lists';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { type Choice, checkTypes, columnsOf, type FilterEntry, type ProjectNode, withPlace } from './filter';

interface TaskFilterModalProps {
  tree: readonly ProjectNode[];
  /** 0 sold houses, 1 measured ones, 2 kinds of inspection. */
  index: number;
  choice: Choice;
  onChange: (choice: Choice) => void;
  onConfirm: () => void;
}

/** Opens under the tabs and the header of the task list. */
export function TaskFilterModal({ tree, index, choice, onChange, onConfirm }: TaskFilterModalProps) {
  const isType = index === 2;
  const place = choice.places[index] ?? [];
  const setPlace = (next: readonly string[]) =>
    onChange({
      ...choice,
      places: choice.places.map((each, at) => (at === index ? next : each)) as unknown as Choice['places'],
    });
  const turnType = (type: 0 | 1) => {
    const others = choice.types.filter((each) => each !== type);
    onChange({ ...choice, types: others.length < choice.types.length ? others : [...choice.types, type] });
  };
  const entry = ({ code, name }: FilterEntry, isChosen: boolean, onPress: () => void) => (
    <TouchableOpacity
      key={code}
      role="option"
      aria-selected={isChosen}
      style={styles.entry}
      onPress={onPress}
    >
      <Text style={{ fontSize: 14, color: isChosen ? color.primary : color.textPrimary }}>{name}</Text>
    </TouchableOpacity>
  );
  return (
    <View style={styles.layer}>
      <View style={styles.panel}>
        <DividerLine />
        {!tree.length && <EmptyDataView />}
        {tree.length > 0 && isType && (
          <ScrollView>
            {checkTypes.map(({ name, type }) =>
              entry({ code: name, name }, choice.types.includes(type), () => turnType(type)),
            )}
          </ScrollView>
        )}
        {tree.length > 0 && !isType && (
          <View style={styles.columns}>
            {columnsOf(tree, place, index === 1).map((entries, column) => (
              <ScrollView key={column} style={{ flex: 1 }}>
                {entries.map((each) =>
                  entry(each, place[column] === each.code, () =>
                    setPlace(withPlace(place, column, each.code)),
                  ),
                )}
              </ScrollView>
            ))}
          </View>
        )}
        <DividerLine />
        <View style={{ flexDirection: 'row' }}>
          <TouchableOpacity
            role="button"
            style={[styles.button, styles.ground]}
            onPress={() => (isType ? onChange({ ...choice, types: [] }) : setPlace([]))}
          >
            <Text style={styles.buttonText}>重置</Text>
          </TouchableOpacity>
          <TouchableOpacity role="button" style={[styles.button, styles.filled]} onPress={onConfirm}>
            <Text style={{ fontSize: 15, color: '#ffffff' }}>确定</Text>
          </TouchableOpacity>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFillObject, top: 88, backgroundColor: 'rgba(0,0,0,0.5)' },
  panel: { height: '60%', backgroundColor: color.container },
  columns: { flex: 1, flexDirection: 'row' },
  entry: { minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
  button: { flex: 1, height: 44, alignItems: 'center', justifyContent: 'center' },
  ground: { backgroundColor: color.background },
  buttonText: { fontSize: 15, color: color.primary },
  filled: { backgroundColor: color.primary },
});
