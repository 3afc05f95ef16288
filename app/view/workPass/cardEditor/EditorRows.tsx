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
  private rows = new Map<string, CardEditorRow<T>>();

  private closeOthers(name = '') {
    for (const [other, row] of this.rows) if (other !== name) row.hideRemove();
  }

  render() {
    const { data, rowStyle, onOrder, onRemove } = this.props;
    return (
      <Sortable
        byHandle
        data={data}
        onRelease={(_, keys) => onOrder(keys)}
        renderRow={({ item, active }) => (
          <CardEditorRow
            ref={(row: CardEditorRow<T> | null) => {
              if (row) this.rows.set(item.name ?? '', row);
              else this.rows.delete(item.name ?? '');
            }}
            data={item}
            active={active}
            style={rowStyle}
            showRemove={() => this.closeOthers(item.name)}
            removeClick={onRemove}
          />
        )}
      />
    );
  }
}
