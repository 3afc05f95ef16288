import { FlatList } from '@app/components/kit/FlatList';
import { PopupPage } from '@app/components/kit/PopupPage';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { Dimensions, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

interface OptionListModalProps<T> {
  title: string;
  options: readonly T[];
  height: number;
  /** What an option leads on to; nothing when it can be chosen. */
  childrenOf?: (option: T) => readonly T[] | undefined;
  onPick: (option: T) => void;
}

/** One of some options, or of those below them. */
export class OptionListModal<T extends { name?: string }> extends Component<
  OptionListModalProps<T>,
  { path: readonly T[] }
> {
  state = { path: [] as readonly T[] };
  private popup = createRef<PopupPage>();

  show() {
    this.setState({ path: [] });
    this.popup.current?.show();
  }

  private pick = (option: T) => {
    const { childrenOf, onPick } = this.props;
    if (childrenOf?.(option)) return this.setState(({ path }) => ({ path: [...path, option] }));
    this.popup.current?.dismiss();
    onPick(option);
  };

  private back = () => {
    if (!this.state.path.length) this.popup.current?.dismiss();
    this.setState(({ path }) => ({ path: path.slice(0, -1) }));
  };

  render() {
    const { title, options, height, childrenOf } = this.props;
    const parent = this.state.path.at(-1);
    return (
      <PopupPage
        ref={this.popup}
        animateType="center"
        width={Dimensions.get('window').width}
        height={height}
        style={styles.panel}
        // Only a choice or a tap beside it closes it.
        onBack={() => {}}
      >
        <View style={styles.head}>
          <Text style={styles.title}>{title}</Text>
          {childrenOf && (
            <TouchableOpacity role="button" hitSlop={12} onPress={this.back}>
              <Text style={styles.back}>返回</Text>
            </TouchableOpacity>
          )}
        </View>
        <FlatList
          key={this.state.path.length}
          data={parent ? childrenOf?.(parent) : options}
          renderItem={({ item }) => (
            <TouchableOpacity role="button" style={styles.row} onPress={() => this.pick(item)}>
              <Text numberOfLines={2} style={styles.name}>
                {item.name}
              </Text>
            </TouchableOpacity>
          )}
          usualRowHeight={45}
        />
      </PopupPage>
    );
  }
}

const line = { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: color.divider };
const styles = StyleSheet.create({
  panel: { borderRadius: 0 },
  head: { ...line, minHeight: 45, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 15, color: color.textPrimary },
  back: { fontSize: 14, color: color.primary },
  row: { ...line, minHeight: 45, paddingHorizontal: 16, alignItems: 'center', justifyContent: 'center' },
  name: { fontSize: 14, lineHeight: 18, textAlign: 'center', color: color.textPrimary },
});
