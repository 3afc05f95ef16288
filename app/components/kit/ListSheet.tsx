import { color } from '@app/services/theme';
import { type Ref, useRef } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { DividerLine } from '../formRow/DividerLine';
import { Images } from '../images';
import { FlatList } from './FlatList';
import { Image } from './Image';
import type { PopupPage } from './PopupPage';
import { rowStyle } from './rowStyle';
import { TitledSheet } from './TitledSheet';

interface ListSheetProps<T> {
  ref?: Ref<PopupPage>;
  title?: string;
  height?: number;
  entries: readonly T[];
  nameOf: (entry: T) => string;
  /** With it each row has a mark, set on the current choice. */
  isChosen?: (entry: T) => boolean;
  onPick: (entry: T) => void;
}

/** Gives back one entry of a list, and closes. */
export function ListSheet<T>({ ref, entries, nameOf, isChosen, onPick, ...sheet }: ListSheetProps<T>) {
  const popup = useRef<PopupPage>(null);
  const keep = (view: PopupPage | null) => {
    popup.current = view;
    if (typeof ref === 'function') ref(view);
    else if (ref) ref.current = view;
  };
  const pick = (entry: T) => {
    onPick(entry);
    popup.current?.dismiss();
  };
  return (
    <TitledSheet ref={keep} {...sheet}>
      <DividerLine />
      <FlatList
        role={isChosen ? 'radiogroup' : 'list'}
        style={{ flex: 1 }}
        usualRowHeight={44}
        data={entries}
        renderItem={({ item: entry }) => (
          <TouchableOpacity
            role={isChosen ? 'radio' : 'button'}
            aria-checked={isChosen?.(entry)}
            style={[styles.row, styles.outline]}
            onPress={() => pick(entry)}
          >
            <Text style={styles.name}>{nameOf(entry)}</Text>
            {isChosen && (
              <Image
                source={(isChosen(entry) ? Images.ic_singleSelected : Images.ic_singleSelect).source}
                style={styles.mark}
              />
            )}
          </TouchableOpacity>
        )}
      />
    </TitledSheet>
  );
}

const styles = StyleSheet.create({
  row: {
    ...rowStyle,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  mark: { width: 22, height: 22 },
  outline: { borderBottomColor: color.divider },
});
