import { TrailBar } from '@app/components/addressBook/TrailBar';
import { BaseComponent } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { AddressBookControlApi as apis } from '@app/services/api/AddressBookControlApi';
import { keyOf, type PersonEntry } from '@app/services/personSelection';
import type { Refusal } from '@app/services/request/ask';
import { nameOf } from '@app/services/tools/plainName';
import { StyleSheet, View } from 'react-native';
import { chooseAll, chooseNone, enterLevel, isAllMarked, isLeaf, isMarked, leavesOf } from './marks';
import { PickerTreeRow } from './rows';
import { type PickerTab, problemOf, type TabProps } from './tabs';

interface LevelsProps extends TabProps {
  /** The whole organisation, or the user's department. */
  kind: 'tree' | 'department';
}

interface State {
  /** From the root down; the last one is on show. */
  trail: readonly PersonEntry[];
  /** Undefined until the first one is there. */
  level?: readonly PersonEntry[];
  problem?: string;
  isRefreshing: boolean;
}

interface PlaceOfPerson {
  organList?: PersonEntry[];
  userList?: PersonEntry[];
}

const root: PersonEntry = { name: '组织架构' };

/** Organisations and persons, level by level. */
export class LevelsTab extends BaseComponent<LevelsProps, State> implements PickerTab {
  state: State = { trail: [root], isRefreshing: false };
  /** Children of the nodes that were opened, by key. */
  private known = new Map<string, readonly PersonEntry[]>();
  private isBegun = false;

  private get isTree() {
    return this.props.kind === 'tree';
  }

  private get node() {
    return this.state.trail.length > 1 ? this.state.trail.at(-1) : undefined;
  }

  enter = () => {
    if (!this.isBegun) return this.begin();
    const { level } = this.state;
    if (!level) return;
    enterLevel(level, this.node);
    this.props.setAll(level.some(isLeaf) && level.every(isMarked));
    this.props.changed();
  };

  private below = (group: PersonEntry): PersonEntry[] =>
    (this.known.get(keyOf(group)) ?? []).flatMap((entry) => [entry, ...this.below(entry)]);

  toggleAll = (isAll: boolean) => {
    const { level = [] } = this.state;
    if (this.isTree && !level.some(isLeaf)) return '不支持该层级选择';
    if (!level.length) return undefined;
    if (isAll) chooseNone(level);
    else {
      const refusal = chooseAll(this.isTree ? leavesOf(level) : level, this.props.request);
      if (refusal) return refusal;
      // Whoever was chosen further down comes with the group, and goes with it.
      if (!this.isTree) chooseNone(level.flatMap(this.below));
    }
    this.props.setAll(!isAll);
    this.props.changed();
    return undefined;
  };

  private begin() {
    this.isBegun = true;
    const { fromPageScene, choosenData = [] } = this.props.request;
    if (this.isTree && fromPageScene === 'businessTripEdit' && choosenData.length) {
      this.openAtPerson(keyOf(choosenData[0]));
    } else this.load([root]);
  }

  /** Whoever travels is mostly chosen from the organisation of the one who travelled last. */
  private openAtPerson(userCode: string) {
    this.props.load<PlaceOfPerson>({
      url: apis.getInfoByUserCode,
      body: { userCode },
      kind: this,
      take: ({ organList = [], userList = [] } = {}) => {
        const trail = [root, ...organList.toReversed()];
        const parentID = keyOf(trail.at(-1)!);
        this.show(
          trail,
          userList.map((person) => ({ ...person, name: person.displayName, parentID })),
        );
      },
      failed: this.failed,
    });
  }

  private load(trail: readonly PersonEntry[], isFresh = false) {
    const node = trail.length > 1 ? trail.at(-1)! : undefined;
    const key = node ? keyOf(node) || node.objectID || '' : '';
    const known = this.isTree && !isFresh && this.known.get(key);
    if (known) {
      // Another level may be on its way.
      this.props.forget(this);
      return this.show(trail, known);
    }
    const first = this.isTree ? apis.loadChild : apis.myDepartment;
    this.props.load<PersonEntry[] | null>({
      url: node ? `${apis.loadChild}?parentid=${encodeURIComponent(key)}` : first,
      kind: this,
      take: (entries) => {
        // The user's own department is not named: its members say themselves where they belong.
        const isNamed = node || this.isTree;
        const level = (entries ?? []).map((entry) => (isNamed ? { ...entry, parentID: key } : entry));
        if (level.length) this.known.set(key, level);
        this.show(trail, level);
      },
      failed: (...told) => {
        this.setState({ trail });
        this.failed(...told);
      },
    });
  }

  private failed = (_: string, refusal: Refusal) => {
    const problem = problemOf(refusal, this.isTree ? undefined : '请求失败，请稍后再试');
    this.setState({ problem, level: undefined, isRefreshing: false });
    this.props.setAll(false);
  };

  private show(trail: readonly PersonEntry[], level: readonly PersonEntry[]) {
    const node = trail.length > 1 ? trail.at(-1) : undefined;
    enterLevel(level, node);
    const kind = this.isTree ? (node ? 'level' : 'root') : 'department';
    this.props.setAll(isAllMarked(level, kind));
    this.setState({ trail, level, problem: undefined, isRefreshing: false });
    this.props.changed();
  }

  private open = (node: PersonEntry) => {
    if (this.isTree && !node.userCount) return this.toast('该群组没有子成员信息');
    this.load([...this.state.trail, node]);
  };

  private refresh = () => {
    this.setState({ isRefreshing: true });
    this.load(this.state.trail, true);
  };

  private renderTrail() {
    const { trail } = this.state;
    // A department shows only itself, as the way back to the user's own.
    const shown = this.isTree ? trail : trail.slice(1).slice(-1);
    if (!shown.length) return null;
    return (
      <TrailBar
        names={shown.map(nameOf)}
        isLastOpen={!this.isTree}
        onPress={(at) => this.load(this.isTree ? trail.slice(0, at + 1) : [root])}
      />
    );
  }

  private renderRow = ({ item }: { item: PersonEntry }) => (
    <PickerTreeRow
      item={item}
      isMarked={isMarked(item)}
      isMore={this.props.request.isMore}
      isIndented={this.props.request.isMore && this.state.level?.some(isLeaf)}
      onClickOrgData={this.props.tap}
      callLevel={this.open}
    />
  );

  private renderLevel() {
    const { level, problem, isRefreshing, trail } = this.state;
    if (problem) return <NetworkErrorView errMessage={problem} onRetry={() => this.load(trail, true)} />;
    if (!level) return null;
    return (
      <FlatList
        // Another level begins at its top.
        key={this.node ? keyOf(this.node) : ''}
        data={level}
        renderItem={this.renderRow}
        keyExtractor={(entry, at) => keyOf(entry) || at}
        usualRowHeight={70}
        refreshing={isRefreshing}
        onRefresh={this.refresh}
        ListEmptyComponent={<EmptyDataView style={styles.empty} />}
      />
    );
  }

  render() {
    return (
      <View style={styles.fill}>
        {this.renderTrail()}
        {this.renderLevel()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  empty: { marginTop: 80 },
});
