import { Sortable, type SortableRow } from '@app/components/kit/Sortable';
import { Component, type ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { DragHandle } from '../kit/DragHandle';
import { web } from '../kit/web';

interface SudokuGridProps<T> {
  columnCount: number;
  /** The items in their first order; from then on the grid keeps them. */
  dataSource: readonly T[];
  renderCell: (item: T, component: SudokuCell<T>) => ReactNode;
  /** Cells may be dragged. */
  sortable?: boolean;
  rowWidth: number;
  rowHeight: number;
  containerStyle?: StyleProp<ViewStyle>;
}

interface CellProps<T> extends SudokuGridProps<T> {
  data: T;
  index: number;
  columnWidth: number;
  coordinate: Coordinate;
  dataList: readonly T[];
  lifted: boolean;
  register: (cell: SudokuCell<T>) => void;
}

interface Coordinate {
  x: number;
  y: number;
}

interface CellEntry<T> {
  key?: string;
  index: number;
  coordinate: Coordinate;
  component: SudokuCell<T>;
}

/** An item keeps its number wherever it moves, so that its cell is moved and not built anew. */
interface Numbered<T> {
  id: number;
  item: T;
}

const inOrder = <T,>(cells: Array<Numbered<T>>, ids?: string[]) =>
  ids ? [...cells].sort((one, other) => ids.indexOf(`${one.id}`) - ids.indexOf(`${other.id}`)) : cells;

const coordinateAt = (index: number, columns: number, width: number, height: number): Coordinate => ({
  x: (index % columns) * width,
  y: Math.floor(index / columns) * height,
});

export class SudokuCell<T> extends Component<CellProps<T>> {
  componentDidMount() {
    this.props.register(this);
  }
  componentDidUpdate() {
    this.props.register(this);
  }
  render() {
    const { data, lifted, rowHeight, renderCell, sortable } = this.props;
    const content = renderCell(data, this);
    return (
      <View
        style={[
          { height: rowHeight, justifyContent: 'center' },
          web({ transition: 'transform 160ms ease-out' }),
          lifted && { transform: [{ scale: 1.08 }] },
        ]}
      >
        {sortable ? <DragHandle>{content}</DragHandle> : content}
      </View>
    );
  }
}

/** Cells in columns that the user drags into another order, and that its screen adds and removes. */
export class SortableSudokuGrid<T> extends Component<SudokuGridProps<T>, { cells: Array<Numbered<T>> }> {
  /** One entry for each position. */
  _cells: Array<CellEntry<T>> = [];
  private count = 0;
  /** While a cell is held, the order that is seen. */
  private dragged?: string[];

  private number = (item: T): Numbered<T> => ({ id: this.count++, item });

  state = { cells: this.props.dataSource.map(this.number) };

  private change(next: (cells: Array<Numbered<T>>) => Array<Numbered<T>>, done?: () => void) {
    const { dragged } = this;
    this.dragged = undefined;
    this.setState(({ cells }) => ({ cells: next(inOrder(cells, dragged)) }), done);
  }

  getSortedDataSource(): T[] {
    return inOrder(this.state.cells, this.dragged).map(({ item }) => item);
  }

  addCell({ data }: { data: T }) {
    const added = this.number(data);
    this.change((cells) => [...cells, added]);
  }

  removeCell({ cellIndex, callback }: { cellIndex: number; callback?: () => void }) {
    this.change((cells) => cells.filter((_, at) => at !== cellIndex), callback);
  }

  _removeData(cellIndex: number) {
    this.removeCell({ cellIndex });
  }

  private register = (component: SudokuCell<T>) => {
    const { index, coordinate, data } = component.props;
    this._cells[index] = { key: (data as { title?: string }).title, index, coordinate, component };
    const { length } = this.state.cells;
    if (index === length - 1 && this._cells.length > length) this._cells.length = length;
  };

  private renderRow = ({ item: { item }, index, active }: SortableRow<Numbered<T>>) => {
    const { columnCount, rowWidth, rowHeight } = this.props;
    const columnWidth = rowWidth / columnCount;
    return (
      <SudokuCell<T>
        {...this.props}
        data={item}
        index={index}
        columnWidth={columnWidth}
        coordinate={coordinateAt(index, columnCount, columnWidth, rowHeight)}
        dataList={this.state.cells.map((cell) => cell.item)}
        lifted={active}
        register={this.register}
      />
    );
  };

  render() {
    const { columnCount, rowWidth, sortable = false, containerStyle } = this.props;
    return (
      <View style={containerStyle}>
        <Sortable
          data={this.state.cells}
          keyOf={({ id }) => `${id}`}
          columns={columnCount}
          byHandle
          sortingEnabled={sortable}
          onOrderChange={(keys) => {
            this.dragged = keys;
          }}
          onRelease={() => this.change((cells) => cells)}
          renderRow={this.renderRow}
          style={{ width: rowWidth }}
        />
      </View>
    );
  }
}
