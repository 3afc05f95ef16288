import { type FormField, FormRows } from '@app/components/form';
import { color } from '@app/services/theme';
import { useMemo, useState } from 'react';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { look } from './look';

interface EntriesRowProps {
  label: string;
  entries?: readonly string[];
  onChange: (entries: string[]) => void;
  /** The row of one entry, by its place. */
  row: (at: string) => FormField<Record<string, string>>;
}

const written = (entries: readonly string[]) => entries.map((entry) => entry.trim()).filter(Boolean);

/** One text or two of a kind. The form gets those that are not empty, while an empty field keeps its place here. */
export function EntriesRow({ label, entries = [], onChange, row }: EntriesRowProps) {
  const [typed, setTyped] = useState(entries);
  const isSame = String(written(typed)) === String(written(entries));
  const known = isSame ? typed : entries;
  const texts = known.length ? known : [''];
  const count = texts.length;
  const rows = useMemo(() => Array.from({ length: count }, (_, at) => row(String(at))), [count, row]);
  const isFilled = !!texts[0].trim();
  const take = (next: readonly string[]) => {
    setTyped(next);
    onChange(written(next));
  };
  return (
    <>
      <FormRows
        fields={rows}
        {...look}
        values={Object.fromEntries(texts.map((text, at) => [at, text]))}
        onChange={(at, text) => take(texts.with(Number(at), text))}
      />
      {count === 1 && (
        <TouchableOpacity
          role="button"
          aria-disabled={!isFilled}
          style={styles.add}
          onPress={() => isFilled && take([...texts, ''])}
        >
          <Text style={[styles.addText, !isFilled && styles.grey]}>{`添加${label}`}</Text>
        </TouchableOpacity>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  add: { minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  addText: { fontSize: 14, color: color.primary },
  grey: { color: color.textSecondary },
});
