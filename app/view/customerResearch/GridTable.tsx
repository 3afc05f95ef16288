import { color } from '@app/services/theme';
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

export const NO_DATA = '暂无数据';

type Cell = string | number;

interface GridTableProps {
  title?: string;
  columnName?: readonly string[];
  /** One for each row of the data. */
  rowName?: readonly Cell[];
  /** A row whose first cell says that there is no data is left out. */
  data?: readonly (readonly Cell[])[];
  emptyView?: () => ReactNode;
}

const isCell = (cell: unknown) => typeof cell === 'string' || typeof cell === 'number';

/** Whether names and cells make a grid. */
export const isGrid = (rowName: readonly unknown[], data: readonly (readonly unknown[])[]) =>
  rowName.length === data.length &&
  rowName.every(isCell) &&
  data.every((cells) => cells.length === data[0].length && cells.every(isCell));

function Row({ cells }: { cells: readonly Cell[] }) {
  return (
    <View role="row" style={styles.row}>
      {cells.map((cell, at) => (
        <View key={at} role="cell" style={styles.cell}>
          {/* The name of a project may take a second line. */}
          <Text allowFontScaling={false} numberOfLines={at ? 1 : 2} style={styles.text}>
            {cell}
          </Text>
        </View>
      ))}
    </View>
  );
}

/** Values under a title, each row with its name. */
export function GridTable(props: GridTableProps) {
  const { title = '表格标题', columnName = [], rowName = [], data = [], emptyView } = props;
  const instead = !data.length ? '无数据' : !isGrid(rowName, data) && '数据有误';
  return (
    <View role="table" aria-label={title} style={styles.frame}>
      <View style={styles.title}>
        <Text role="heading" numberOfLines={1} style={styles.text}>
          {title}
        </Text>
      </View>
      {columnName.length > 0 && <Row cells={['', ...columnName]} />}
      {instead ? (
        <View style={styles.empty}>
          {(!data.length && emptyView?.()) || <Text style={styles.note}>{instead}</Text>}
        </View>
      ) : (
        data.map((cells, at) => cells[0] !== NO_DATA && <Row key={at} cells={[rowName[at], ...cells]} />)
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // The lines are what shows of the frame between the cells.
  frame: {
    gap: 1,
    borderWidth: 1,
    borderRadius: 10,
    borderColor: color.divider,
    backgroundColor: color.divider,
    overflow: 'hidden',
  },
  title: {
    height: 40,
    paddingHorizontal: 8,
    justifyContent: 'center',
    backgroundColor: color.background,
  },
  row: { flexDirection: 'row', gap: 1 },
  cell: {
    flex: 1,
    height: 40,
    paddingHorizontal: 4,
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  text: { fontSize: 14, lineHeight: 18, textAlign: 'center', color: color.textPrimary },
  empty: {
    minHeight: 100,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.container,
  },
  note: { fontSize: 14, color: color.textSecondary },
});
