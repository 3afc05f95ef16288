import { rowStyle } from '@app/components/kit/rowStyle';
import { color } from '@app/services/theme';
import { Component, createRef } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { DividerLine } from '../formRow/DividerLine';
import { Images } from '../images';
import { Image } from '../kit/Image';
import { PopupPage } from '../kit/PopupPage';
import { EmptyDataView } from '../lists/EmptyDataView';
import { TreeTrail } from './TreeTrail';
import { atTop, into, type TreeNode, type TreeWalk, upTo } from './tree';

export interface Branch extends TreeNode {
  children?: readonly this[];
}

interface CascadePickerProps<N extends Branch> {
  nodes: readonly N[];
  /** Gets the way from the top to the chosen leaf. */
  onSelected: (path: readonly N[]) => void;
}

/** Walks down a tree that is there as a whole, to one of its leaves: `show()`. */
export class CascadePicker<N extends Branch> extends Component<CascadePickerProps<N>, { walk: TreeWalk<N> }> {
  state = { walk: atTop<N>([]) };
  private popup = createRef<PopupPage>();

  show() {
    this.setState((_, { nodes }) => ({ walk: atTop(nodes) }));
    this.popup.current?.show();
  }

  private press(node: N) {
    const { walk } = this.state;
    const below = (node.children ?? []) as readonly N[];
    if (below.length) return this.setState({ walk: into(walk, node, below) });
    this.props.onSelected([...walk.path, node]);
    this.popup.current?.dismiss();
  }

  render() {
    const { walk } = this.state;
    const nodes = walk.levels[walk.at];
    return (
      <PopupPage ref={this.popup} animateType="bottomup" height={Dimensions.get('window').height / 2}>
        <View style={{ flexDirection: 'row' }}>
          <TreeTrail hasTop walk={walk} onTurn={(at) => this.setState({ walk: upTo(walk, at) })} />
        </View>
        <DividerLine />
        {nodes.length ? (
          <ScrollView>
            {nodes.map((node) => (
              <View key={node.code}>
                <TouchableOpacity role="button" style={styles.row} onPress={() => this.press(node)}>
                  <Text style={styles.name}>{node.name}</Text>
                  {!!node.children?.length && (
                    <Image source={Images.ic_right_arrow.source} style={styles.arrow} />
                  )}
                </TouchableOpacity>
                <DividerLine />
              </View>
            ))}
          </ScrollView>
        ) : (
          <EmptyDataView />
        )}
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  row: rowStyle,
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
  arrow: { width: 16, height: 16 },
});
