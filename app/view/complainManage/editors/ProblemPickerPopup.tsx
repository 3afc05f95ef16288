import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { EmptyDataView } from '@app/components/lists';
import { TreeTrail } from '@app/components/tree/TreeTrail';
import { atTop, into, isOpened, type TreeNode, type TreeWalk } from '@app/components/tree/tree';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { Dimensions, ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';

export interface ProblemTreeNode extends TreeNode {
  /** There are others below it. */
  isHaveLeaf?: boolean;
}

interface ProblemQuery {
  url: string;
  body: Record<string, unknown>;
}

interface ProblemPickerProps {
  /** What is asked for the level under a node, or for the top. */
  queryOf: (code: string | undefined) => ProblemQuery;
  /** Descriptions, in place of categories. */
  isDescription: boolean;
  /** Several are ticked and then confirmed. */
  isMultiple?: boolean;
  onSelectDone: (chosen: readonly ProblemTreeNode[]) => void;
}

interface ProblemPickerState {
  walk: TreeWalk<ProblemTreeNode>;
  problemDescribes: readonly ProblemTreeNode[];
  /** The first level is there, with or without entries. */
  isLoaded: boolean;
}

interface ProblemLevel {
  problemCategoryCollection?: ProblemTreeNode[] | null;
  problemDescribeCollection?: ProblemTreeNode[] | null;
}

/** Walks down the tree of the problems to one of them. */
export class ProblemPickerPopup extends BaseComponent<ProblemPickerProps, ProblemPickerState> {
  state: ProblemPickerState = { walk: atTop([]), problemDescribes: [], isLoaded: false };
  private popup = createRef<PopupPage>();

  show(code?: string) {
    this.setState({ walk: atTop([]), problemDescribes: [], isLoaded: false });
    this.popup.current?.show();
    this.load(code, (nodes) => this.setState({ walk: atTop(nodes), isLoaded: true }));
  }

  private dismiss = () => this.popup.current?.dismiss();

  private load(code: string | undefined, take: (nodes: readonly ProblemTreeNode[]) => void) {
    this.fetch<ProblemLevel>({
      ...this.props.queryOf(code),
      kind: this,
      loading: true,
      take: (level) => {
        const { problemDescribeCollection, problemCategoryCollection } = level ?? {};
        take((this.props.isDescription ? problemDescribeCollection : problemCategoryCollection) ?? []);
      },
      failed: (text) => {
        this.toast(text);
        if (!this.state.isLoaded) this.dismiss();
      },
    });
  }

  private press = (node: ProblemTreeNode) => {
    const { walk } = this.state;
    if (!node.isHaveLeaf) return this.choose(node);
    if (isOpened(walk, node)) return this.setState({ walk: { ...walk, at: walk.at + 1 } });
    this.load(node.code, (below) => this.setState({ walk: into(walk, node, below) }));
  };

  private get isTicking() {
    return !!this.props.isMultiple && this.props.isDescription;
  }

  private choose(node: ProblemTreeNode) {
    if (!this.isTicking) return this.finish([node]);
    this.setState(({ problemDescribes }) => {
      const others = problemDescribes.filter(({ code }) => code !== node.code);
      return {
        problemDescribes: others.length < problemDescribes.length ? others : [...problemDescribes, node],
      };
    });
  }

  private finish = (chosen: readonly ProblemTreeNode[]) => {
    this.props.onSelectDone(chosen);
    this.dismiss();
  };

  private renderNode = (node: ProblemTreeNode) => {
    const isTicked = this.state.problemDescribes.some(({ code }) => code === node.code);
    return (
      <View key={node.code}>
        <TouchableOpacity
          role={this.isTicking && !node.isHaveLeaf ? 'checkbox' : 'button'}
          aria-checked={this.isTicking && !node.isHaveLeaf ? isTicked : undefined}
          style={styles.row}
          onPress={() => this.press(node)}
        >
          <Text numberOfLines={1} style={styles.name}>
            {node.name}
          </Text>
          {node.isHaveLeaf && <Image source={this.Images.ic_right_arrow.source} style={styles.mark} />}
          {isTicked && <Image source={this.Images.ballot_group.source} style={styles.mark} />}
        </TouchableOpacity>
        <DividerLine />
      </View>
    );
  };

  render() {
    const { walk, problemDescribes, isLoaded } = this.state;
    const nodes = walk.levels[walk.at];
    return (
      <PopupPage
        ref={this.popup}
        animateType="bottomup"
        height={(Dimensions.get('window').height * 2) / 3}
        dismissCallBack={() => this.life.forget(this)}
      >
        <View style={styles.header}>
          <TreeTrail walk={walk} onTurn={(at) => this.setState({ walk: { ...walk, at } })} />
          {this.isTicking && (
            <TouchableOpacity
              role="button"
              style={styles.button}
              onPress={() => this.finish(problemDescribes)}
            >
              <Text style={styles.buttonText}>确定</Text>
            </TouchableOpacity>
          )}
        </View>
        <DividerLine />
        {isLoaded && !nodes.length ? (
          <EmptyDataView />
        ) : (
          <ScrollView>{nodes.map(this.renderNode)}</ScrollView>
        )}
        {this.renderLoading()}
      </PopupPage>
    );
  }
}

const styles = StyleSheet.create({
  header: { minHeight: 44, flexDirection: 'row' },
  button: { height: 44, paddingHorizontal: 16, justifyContent: 'center' },
  row: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontSize: 15, color: color.textPrimary },
  mark: { width: 16, height: 16 },
  buttonText: { fontSize: 15, color: color.primary },
});
