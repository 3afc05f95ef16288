/*
 * Draws one card as a row that shows either a drag handle or a remove button. A tap on the mark
 * switches between the two through the row's own state, while the removal itself is left to the
 * parent. The parent is told before each switch and can close the row again through a ref, which
 * lets a list keep at most one row open.
 */
import { Images } from '@app/components/images';
import { DragHandle } from '@app/components/kit/DragHandle';
import { Image } from '@app/components/kit/Image';
import { appStyles, color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { Component } from 'react';
import { type StyleProp, StyleSheet, Text, TouchableOpacity, View, type ViewStyle } from 'react-native';

interface CardEditorRowProps<T> {
  data: T;
  /** The row is being dragged. */
  active?: boolean;
  /**
   * Applied last, so it wins over the row's own styles and those of a dragged row.
   */
  style?: StyleProp<ViewStyle>;
  /** Called before the row shows or hides its remove button. */
  showRemove?: () => void;
  /**
   * Gets the same object that came in as data. The row neither disappears nor closes its button by
   * itself; that is up to the parent.
   */
  removeClick: (data: T) => void;
}

/** An added card: a tap on its mark offers to remove it, its handle drags it. */
export class CardEditorRow<T extends { name?: string; title?: string }> extends Component<
  CardEditorRowProps<T>,
  { delete: boolean }
> {
  state = { delete: false };

  /**
   * Meant to be called from outside through a ref. The check spares rows that are already closed a
   * needless render.
   */
  hideRemove() {
    if (this.state.delete) this.setState({ delete: false });
  }

  /**
   * The parent is told first, also when the tap closes the row. EditorRows then closes every row
   * but this one, so the value flipped here is still the row's own: false becomes true, and a
   * second tap makes it false again.
   */
  private toggle = () => {
    this.props.showRemove?.();
    this.setState({ delete: !this.state.delete });
  };

  render() {
    const { data, active, style, removeClick } = this.props;
    // An empty name falls back to the title as well, not just a missing one.
    const name = data.name || data.title;
    return (
      <View style={[styles.row, active && styles.lifted, style]}>
        <TouchableOpacity
          role="button"
          accessibilityLabel={words`移除${name}`}
          style={styles.mark}
          onPress={this.toggle}
        >
          <Image source={Images.kvzWork_sc.source} style={styles.icon} />
        </TouchableOpacity>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {this.state.delete ? (
          <TouchableOpacity role="button" style={styles.remove} onPress={() => removeClick(data)}>
            <Text style={styles.removeText}>移除</Text>
          </TouchableOpacity>
        ) : (
          <DragHandle style={styles.handle}>
            <Image source={Images.kvzWork_px.source} resizeMode="contain" style={styles.order} />
          </DragHandle>
        )}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.container,
    borderBottomColor: color.divider,
    borderBottomWidth: appStyles.cssSize.minSize,
  },
  lifted: { boxShadow: '0 4px 16px rgba(0,0,0,0.18)' } as any,
  mark: { width: 48, height: 50, alignItems: 'center', justifyContent: 'center' },
  icon: { width: 20, height: 20 },
  name: { flex: 1, fontSize: 15, color: color.textPrimary },
  remove: {
    width: 60,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorAlertButton,
  },
  handle: { width: 56, height: 50, alignItems: 'center', justifyContent: 'center' },
  order: { width: 31, height: 20 },
  removeText: { fontSize: 14, color: color.textPureWhite },
});
