import { Sortable } from '@app/components/kit/Sortable';
import { Component } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { CardEditorRow } from './CardEditorRow';

interface Props<T> {
  data: readonly T[];
  rowStyle?: StyleProp<ViewStyle>;
  onOrder: (keys: string[]) => void;
  onRemove: (row: T) => void;
}

/** Added cards in an order that the user drags; one row at a time offers to be removed. */
export class EditorRows<T extends { name?: string }> extends Component<Props<T>> {
  private rows = new Map<T, CardEditorRow<T>>();

  private closeOthers(item?: T) {
    for (const [other, row] of this.rows) if (other !== item) row.hideRemove();
  }

  /** The next card moves up into the row: it must not offer to go, too. */
  private remove = (item: T) => {
    this.closeOthers();
    this.props.onRemove(item);
  };

  render() {
    const { data, rowStyle, onOrder } = this.props;
    return (
      <Sortable
        byHandle
        data={data}
        onRelease={(_, keys) => onOrder(keys)}
        renderRow={({ item, active }) => (
          <CardEditorRow
            ref={(row: CardEditorRow<T> | null) => {
              if (row) this.rows.set(item, row);
              else this.rows.delete(item);
            }}
            data={item}
            active={active}
            style={rowStyle}
            showRemove={() => this.closeOthers(item)}
            removeClick={this.remove}
          />
        )}
      />
    );
  }
}
