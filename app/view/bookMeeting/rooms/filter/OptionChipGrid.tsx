import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';

/** `itemData` is the text of a choice of one, `description` that of several. */
interface ChipItem {
  itemData?: string;
  description?: string;
  isSelect?: boolean;
}

interface OptionChipGridProps<T extends ChipItem> {
  data: readonly T[];
  title?: string;
  /** Each chip follows its own mark; absent: the one with the selected text is marked. */
  isMultiple?: boolean;
  selected?: string;
  onSelected: (item: T) => void;
}

export function OptionChipGrid<T extends ChipItem>(props: OptionChipGridProps<T>) {
  const { data, title, isMultiple, selected, onSelected } = props;
  return (
    <View style={styles.box}>
      {title && <Text style={styles.title}>{title}</Text>}
      <View style={styles.chips}>
        {data.map((item) => {
          const text = isMultiple ? item.description : item.itemData;
          const isMarked = isMultiple ? !!item.isSelect : text === selected;
          return (
            <TouchableOpacity
              key={text}
              role="button"
              aria-pressed={isMarked}
              hitSlop={{ top: 5, bottom: 5 }}
              style={[styles.chip, { backgroundColor: isMarked ? color.primary : undefined }]}
              onPress={() => onSelected(item)}
            >
              <Text style={{ fontSize: 12, color: isMarked ? color.textPureWhite : color.primary }}>
                {text}
              </Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: 16, paddingVertical: 10, gap: 10 },
  title: { fontSize: 15, color: color.textPrimary },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    minHeight: 30,
    paddingHorizontal: 14,
    justifyContent: 'center',
    borderRadius: 4,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: color.primary,
  },
});
