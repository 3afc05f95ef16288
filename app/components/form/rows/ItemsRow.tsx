import { color } from '@app/services/theme';
import { useMemo } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DividerLine } from '../../formRow/DividerLine';
import { FormRows } from '../FormRows';
import type { ItemsField } from '../fields';
import type { FormLook, RowProps } from './props';

interface ItemsRowProps extends RowProps<ItemsField<any>> {
  valuesNow: () => any;
  /** Place of the row that is wrong, within this one: `0.name`. */
  wrong?: string;
}

/** Several things of one kind, each with rows of its own. */
export function ItemsRow({
  field,
  value,
  set,
  isFixed,
  isRight,
  color: star,
  valuesNow,
  wrong,
}: ItemsRowProps) {
  const { key, label, title = (at) => `${label}${at + 1}`, addText = `添加${label}` } = field;
  const { most = Number.POSITIVE_INFINITY, least = 1, newItem } = field;
  const items: readonly object[] = value ?? [];
  const itemsNow = (): readonly object[] => valuesNow()[key] ?? [];
  return (
    <>
      {items.map((item, at) => (
        <View key={at} style={styles.item}>
          <View style={styles.title}>
            <Text style={styles.name}>{title(at)}</Text>
            {!isFixed && items.length > least && (
              <TouchableOpacity
                // Another one after each removal: a second tap must not take out the next thing.
                key={items.length}
                role="button"
                aria-label={`删除${title(at)}`}
                hitSlop={12}
                onPress={() => set(itemsNow().filter((_, place) => place !== at))}
              >
                <Text style={styles.remove}>删除</Text>
              </TouchableOpacity>
            )}
          </View>
          <DividerLine />
          <Item
            field={field}
            at={at}
            item={item}
            isRight={isRight}
            color={star}
            wrong={wrong?.startsWith(`${at}.`) ? wrong.slice(`${at}.`.length) : undefined}
            onChange={(name, next) =>
              set(itemsNow().map((each, place) => (place === at ? { ...each, [name]: next } : each)))
            }
          />
        </View>
      ))}
      {!isFixed && items.length < most && (
        <TouchableOpacity
          role="button"
          style={[styles.item, styles.add]}
          onPress={() => set([...itemsNow(), newItem()])}
        >
          <Text style={styles.addText}>{addText}</Text>
        </TouchableOpacity>
      )}
    </>
  );
}

interface ItemProps extends FormLook {
  field: ItemsField<any>;
  at: number;
  item: object;
  wrong?: string;
  onChange: (name: string, value: unknown) => void;
}

function Item({ field, at, item, ...rows }: ItemProps) {
  const fields = useMemo(() => field.rows(at), [field, at]);
  return <FormRows {...rows} fields={fields} values={item as any} path={`${field.key}.${at}.`} />;
}

const styles = StyleSheet.create({
  item: { marginTop: 10, backgroundColor: color.container },
  title: {
    minHeight: 44,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
  },
  name: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
  remove: { fontSize: 14, color: color.colorAlertButton },
  add: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  addText: { fontSize: 15, color: color.primary },
});
