import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import { Images } from '../images';
import { DropSheet } from '../kit/DropSheet';
import { Image } from '../kit/Image';

export interface SelectionItem {
  name: string;
  /** 0 stands for all of them. */
  codeMark: string | number;
}

interface SelectionPanelProps<T> {
  data: readonly T[];
  /** What is chosen now. */
  codeMark?: SelectionItem['codeMark'];
  /** Also without a new choice: a tap beside the list gives the present one. */
  refreshState: (open: false, item: T) => void;
}

/** What a filter can be set to, from under its row over the rest of the page. */
export function SelectionPanel<T extends SelectionItem>(props: SelectionPanelProps<T>) {
  const { data, codeMark, refreshState } = props;
  const chosen = data.find((item) => item.codeMark === codeMark);
  return (
    <DropSheet time={160} isLeaving={false} onClose={() => chosen && refreshState(false, chosen)}>
      <ScrollView style={styles.list}>
        {data.map((item) => {
          const isSelected = item === chosen;
          return (
            <TouchableOpacity
              key={item.codeMark}
              role="option"
              aria-selected={isSelected}
              style={[styles.row, isSelected && styles.selected]}
              onPress={() => refreshState(false, item)}
            >
              <Text numberOfLines={1} style={[styles.name, isSelected && styles.accent]}>
                {item.name}
              </Text>
              {isSelected && <Image source={Images.selectedIcon.source} style={styles.tick} />}
            </TouchableOpacity>
          );
        })}
      </ScrollView>
    </DropSheet>
  );
}

const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  row: {
    minHeight: 44,
    marginHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderBottomColor: 'transparent',
  },
  selected: { borderBottomColor: color.primary },
  name: { flex: 1, fontSize: 14, color: color.textPrimary },
  accent: { color: color.primary },
  // The picture is square: its upper and lower margins are left out.
  tick: { width: 14, height: 10, marginLeft: 12, resizeMode: 'cover' },
});
