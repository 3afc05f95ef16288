import { Images } from '@app/components/images';
import { DropSheet } from '@app/components/kit/DropSheet';
import { Image } from '@app/components/kit/Image';
import { lessMotion } from '@app/components/kit/lessMotion';
import { services } from '@app/services/registry';
import { appStyles, color } from '@app/services/theme';
import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { PlanEntry } from '../types';
import { EntryList } from './EntryList';
import { FilterSheet } from './FilterSheet';
import type { NodeFilter } from './filters';
import { NodeList, type NodeListProps } from './NodeList';

/** A row that opens a list of plans or projects. */
interface Chooser {
  label: string;
  /** What is chosen. */
  text?: string;
  /** Lines that the text may have. */
  lines?: number;
  entries: readonly PlanEntry[];
  isChosen: (entry: PlanEntry) => boolean;
  /** False: the list stays open. */
  onChoose: (entry: PlanEntry) => void | false;
}

interface PlanBoardProps extends NodeListProps {
  /** From the top; a list that opens covers all that stands below its row. */
  choosers: readonly Chooser[];
  /** Over the nodes, beside the filters. */
  heading: string;
  /** The same ones each time. */
  filters: readonly NodeFilter[];
  /** What opens is closed by its own button only. */
  hasDeafMask?: boolean;
}

interface State {
  /** Name of the row or filter whose sheet is there. */
  open?: string;
  isLeaving: boolean;
  ticked: readonly NodeFilter['first'][];
}

const LIST_TIME = 150;
const timeOf = ({ isOne }: NodeFilter) => (isOne ? 100 : 150);

/** Choice of a plan over the timeline of its nodes, which can be narrowed. */
export class PlanBoard extends Component<PlanBoardProps, State> {
  state: State = { isLeaving: false, ticked: this.props.filters.map(({ first }) => first) };
  private timer?: ReturnType<typeof setTimeout>;

  componentWillUnmount() {
    clearTimeout(this.timer);
  }

  /** What is open leaves first; then the other one comes. */
  private close = (next?: string) => {
    const filter = this.props.filters.find(({ title }) => title === this.state.open);
    clearTimeout(this.timer);
    this.setState({ isLeaving: true });
    const left = () => this.setState({ open: next, isLeaving: false });
    this.timer = setTimeout(left, lessMotion() ? 0 : filter ? timeOf(filter) : LIST_TIME);
  };

  private toggle(name: string) {
    const { open, isLeaving } = this.state;
    if (!open) this.setState({ open: name });
    else this.close(open === name && !isLeaving ? undefined : name);
  }

  private tick = (at: number, ticked: NodeFilter['first']) =>
    this.setState((state) => ({ ticked: state.ticked.map((each, place) => (place === at ? ticked : each)) }));

  private sheet(name: string, time: number, content: ReactNode) {
    const { open, isLeaving } = this.state;
    if (open !== name) return null;
    return (
      <DropSheet
        key={name}
        time={time}
        isLeaving={isLeaving}
        hasDeafMask={this.props.hasDeafMask}
        onClose={() => this.close()}
      >
        {content}
      </DropSheet>
    );
  }

  private isOpen = (name: string) => this.state.open === name && !this.state.isLeaving;

  private renderChooser = (chooser: Chooser) => {
    const { label, text, lines = 1, entries } = chooser;
    const isOpen = this.isOpen(label);
    return (
      <TouchableOpacity
        role="button"
        aria-expanded={isOpen}
        style={[styles.bar, styles.chooser]}
        onPress={() => {
          if (entries.length) this.toggle(label);
          else services.utils.showMessage('当前无待选计划名称');
        }}
      >
        <Text style={styles.label}>{label}</Text>
        <Text numberOfLines={lines} style={[styles.text, !text && styles.none]}>
          {text || '请选择计划名称'}
        </Text>
        <Triangle isUp={isOpen} />
      </TouchableOpacity>
    );
  };

  /** Bar, and the place below it, which a sheet may cover. */
  private under = (bar: ReactNode, sheets: ReactNode, below: ReactNode) => (
    <View style={styles.part}>
      {bar}
      <View style={styles.part}>
        {below}
        {sheets}
      </View>
    </View>
  );

  private renderNodes() {
    const { heading, filters, choosers, hasDeafMask, ...list } = this.props;
    const { ticked } = this.state;
    const bar = (
      <View style={[styles.bar, styles.heading]}>
        <Text role="heading" aria-level={2} style={styles.headingText}>
          {heading}
        </Text>
        {filters.map(({ title }) => (
          <TouchableOpacity
            key={title}
            role="button"
            aria-expanded={this.isOpen(title)}
            style={styles.filter}
            onPress={() => this.toggle(title)}
          >
            <Text style={styles.filterText}>{title}</Text>
            <Triangle isUp={this.isOpen(title)} />
          </TouchableOpacity>
        ))}
      </View>
    );
    const sheets = filters.map((filter, at) =>
      this.sheet(
        filter.title,
        timeOf(filter),
        <FilterSheet filter={filter} ticked={ticked[at]} onChange={(next) => this.tick(at, next)} />,
      ),
    );
    return this.under(bar, sheets, <NodeList {...list} filters={filters} ticked={ticked} />);
  }

  render() {
    return this.props.choosers.reduceRight<ReactNode>((below, chooser) => {
      const { label, entries, isChosen, onChoose } = chooser;
      const choose = (entry: PlanEntry) => {
        if (onChoose(entry) !== false) this.close();
      };
      const list = <EntryList entries={entries} isChosen={isChosen} onChoose={choose} />;
      return this.under(this.renderChooser(chooser), this.sheet(label, LIST_TIME, list), below);
    }, this.renderNodes());
  }
}

const Triangle = ({ isUp }: { isUp: boolean }) => (
  <Image source={(isUp ? Images.resourceHide : Images.info_Triangle_down).source} style={styles.triangle} />
);

const styles = StyleSheet.create({
  part: { flex: 1, minHeight: 0 },
  bar: { minHeight: 44, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center' },
  chooser: {
    paddingVertical: 8,
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  label: { marginRight: 16, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  text: { flex: 1, fontSize: 14, lineHeight: 20, textAlign: 'right', color: color.primary },
  none: { color: color.colorPlaceholder },
  // The pictures are square: their upper and lower margins are left out.
  triangle: { width: 10, height: 6, marginLeft: 6, resizeMode: 'cover' },
  heading: { paddingRight: 4 },
  headingText: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textSecondary },
  filter: { minHeight: 44, paddingHorizontal: 12, flexDirection: 'row', alignItems: 'center' },
  filterText: { fontSize: 14, lineHeight: 20, color: color.textPrimary },
});
