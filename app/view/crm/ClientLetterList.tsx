import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { color } from '@app/services/theme';
import { createRef, PureComponent, type ReactNode } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface LetterGroup<T> {
  label: string;
  rows: readonly T[];
}

interface ClientLetterListProps<T> {
  /** Drawn anew only when they are others. */
  groups: readonly LetterGroup<T>[];
  /** The same function each time. */
  renderRow: (row: T) => ReactNode;
  keyOf: (row: T) => string;
  usualRowHeight: number;
}

type Entry<T> = { label: string } | { row: T; isFirst: boolean };

/** Window without the bars around the list. */
const BARS = 222;

/** Thousands of rows under their letters, which stand along the right edge, too. */
export class ClientLetterList<T> extends PureComponent<ClientLetterListProps<T>> {
  private list = createRef<FlatList<Entry<T>>>();
  private made?: { groups: unknown; entries: Entry<T>[] };

  private entries() {
    const { groups } = this.props;
    if (this.made?.groups !== groups) {
      const entries = groups.flatMap(({ label, rows }): Entry<T>[] => [
        { label },
        ...rows.map((row, at) => ({ row, isFirst: !at })),
      ]);
      this.made = { groups, entries };
    }
    return this.made.entries;
  }

  private goTo = (wanted: string) =>
    this.list.current?.scrollToIndex({
      index: this.entries().findIndex((entry) => 'label' in entry && entry.label === wanted),
    });

  private keyOf = (entry: Entry<T>) =>
    'row' in entry ? this.props.keyOf(entry.row) : `under ${entry.label}`;

  private renderEntry = ({ item }: { item: Entry<T> }) => {
    if ('label' in item) return <Text style={styles.head}>{item.label}</Text>;
    return (
      <>
        {!item.isFirst && <DividerLine style={styles.line} />}
        {this.props.renderRow(item.row)}
      </>
    );
  };

  render() {
    const { groups, usualRowHeight } = this.props;
    const { width, height } = Dimensions.get('window');
    return (
      <View style={styles.fill}>
        <FlatList
          ref={this.list}
          data={this.entries()}
          renderItem={this.renderEntry}
          keyExtractor={this.keyOf}
          usualRowHeight={usualRowHeight}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={styles.rows}
        />
        <View style={[styles.letters, { height: height - BARS, width: width * 0.08 }]}>
          {groups.map(({ label }) => (
            <TouchableOpacity
              key={label}
              role="button"
              aria-label={`${label}组`}
              style={styles.letter}
              onPress={() => this.goTo(label)}
            >
              <Text allowFontScaling={false} style={styles.letterText}>
                {label}
              </Text>
            </TouchableOpacity>
          ))}
        </View>
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  rows: { paddingRight: 24, paddingBottom: 20 },
  head: {
    height: 20,
    paddingLeft: 16,
    fontSize: 13,
    lineHeight: 20,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  line: { marginLeft: 72 },
  letters: { position: 'absolute', top: 10, right: 5 },
  letter: { flex: 1, minHeight: 0, alignItems: 'center', justifyContent: 'center' },
  letterText: { fontSize: 12, lineHeight: 12, color: color.primary },
});
