import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView } from '@app/components/lists';
import { TreeTrail } from '@app/components/tree/TreeTrail';
import { atTop, into, type TreeNode, type TreeWalk } from '@app/components/tree/tree';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface SpaceLayoutNode extends TreeNode {
  children?: SpaceLayoutNode[] | null;
}

interface SpaceLayoutParams {
  onSelectDone: (chosen: readonly SpaceLayoutNode[]) => void;
  selectedItems?: readonly SpaceLayoutNode[];
  /** A line below those that are chosen. */
  showBottomBorder?: boolean;
}

interface SpaceLayoutState {
  chosen: Readonly<Record<string, SpaceLayoutNode>>;
}

/** Rooms and other places that a complaint is about. */
export class SpaceLayoutPage extends BasePage<'complainManage', SpaceLayoutParams, SpaceLayoutState> {
  state: SpaceLayoutState = {
    chosen: Object.fromEntries((this.props.selectedItems ?? []).map((node) => [node.code, node])),
  };
  protected isSingle = false;

  /** The tree, and how far the user has gone into it. */
  private spaces = this.loaded<TreeWalk<SpaceLayoutNode>, SpaceLayoutNode>({
    url: () => this.apis.spaceLayoutConfigureInfo,
    read: (root) => atTop(root?.children ?? []),
  });

  componentDidMount() {
    this.spaces.load();
  }

  private press(node: SpaceLayoutNode) {
    if (!node.children?.length) return this.turn(node);
    this.spaces.fill(into(this.spaces.data!, node, node.children));
  }

  private turn(node: SpaceLayoutNode) {
    this.setState(({ chosen }) => {
      if (this.isSingle) return { chosen: { [node.code]: node } };
      const { [node.code]: known, ...others } = chosen;
      return { chosen: known ? others : { ...chosen, [node.code]: node } };
    });
  }

  private confirm = () => {
    this.props.onSelectDone(Object.values(this.state.chosen));
    this.router.jumpPop();
  };

  private renderNode = (node: SpaceLayoutNode) => {
    const isLeaf = !node.children?.length;
    const isChosen = node.code in this.state.chosen;
    const mark = isChosen ? this.Images.task_doneStatu : this.Images.task_unDoneStatu;
    return (
      <View key={node.code}>
        <TouchableOpacity
          role={isLeaf ? 'checkbox' : 'button'}
          aria-checked={isLeaf ? isChosen : undefined}
          style={styles.row}
          onPress={() => this.press(node)}
        >
          {isLeaf && <Image source={mark.source} style={styles.mark} />}
          <Text numberOfLines={1} style={styles.name}>
            {node.name}
          </Text>
          {!isLeaf && <Image source={this.Images.ic_right_arrow.source} style={styles.arrow} />}
        </TouchableOpacity>
        <DividerLine />
      </View>
    );
  };

  private renderChosen() {
    const nodes = Object.values(this.state.chosen);
    return (
      <View style={styles.chosen}>
        <View style={styles.heading}>
          <Text style={styles.title}>
            {'已选空间布局：'}
            <Text style={styles.note}>(点击空间可进行删除操作)</Text>
          </Text>
          <Image source={this.Images.Rule_arrow_right.source} style={styles.arrow} />
        </View>
        <ScrollView style={styles.list} contentContainerStyle={styles.names}>
          {nodes.length ? (
            nodes.map((node) => (
              <TouchableOpacity key={node.code} role="button" hitSlop={4} onPress={() => this.turn(node)}>
                <Text style={styles.chip}>{node.name}</Text>
              </TouchableOpacity>
            ))
          ) : (
            <Text style={styles.hint}>请选择空间布局</Text>
          )}
        </ScrollView>
        {this.props.showBottomBorder && <DividerLine />}
      </View>
    );
  }

  private renderSpaces = (walk: TreeWalk<SpaceLayoutNode>) => {
    const nodes = walk.levels[walk.at];
    return (
      <>
        <View style={{ flexDirection: 'row' }}>
          <TreeTrail walk={walk} onTurn={(at) => this.spaces.fill({ ...walk, at })} />
        </View>
        <DividerLine />
        <ScrollView style={styles.page}>
          {nodes.length ? nodes.map(this.renderNode) : <EmptyDataView />}
        </ScrollView>
        {!this.isSingle && this.renderChosen()}
      </>
    );
  };

  render() {
    const isEmpty = !Object.keys(this.state.chosen).length;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '空间布局',
          rightButton: this.renderRightButton({
            title: '确定',
            color: isEmpty ? color.textSecondary : color.primary,
            disable: isEmpty,
            onPress: this.confirm,
          }),
        })}
        {this.spaces.render(this.renderSpaces)}
        {this.renderLoading()}
      </View>
    );
  }
}

/** For projects that are not online yet: one place. */
export class SingleSpaceLayoutPage extends SpaceLayoutPage {
  protected isSingle = true;
}

const styles = StyleSheet.create({
  row: { minHeight: 48, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  mark: { width: 20, height: 20, marginRight: 12 },
  name: { flex: 1, fontSize: 15, color: color.textPrimary },
  arrow: { width: 16, height: 16 },
  chosen: { paddingHorizontal: 16, paddingVertical: 12, backgroundColor: color.container },
  heading: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 14, lineHeight: 22, color: color.textPrimary },
  // Many of them leave room for the places above.
  list: { flexGrow: 0, maxHeight: 132 },
  names: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingVertical: 8 },
  chip: {
    borderWidth: 1,
    borderRadius: 16,
    paddingHorizontal: 12,
    fontSize: 13,
    lineHeight: 30,
    color: color.primary,
    borderColor: color.primary,
  },
  note: { fontSize: 12, color: color.textSecondary },
  hint: { fontSize: 14, color: color.textSecondary },
  page: { flex: 1, backgroundColor: color.container },
});
