import { BasePage } from '@app/components/base';
import { MainButton } from '@app/components/widgets/MainButton';
import { ask, Refusal } from '@app/services/request/ask';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { CustomerProperty, CustomerPropertyChoice, CustomerTag, CustomerTagGroup } from '../../records';
import { afterTap } from '../tags';
import { PropertyButtons } from './PropertyButtons';
import { afterKindTap, type ChosenKind, choiceOf, loadParts } from './properties';

interface TagSelectedParams {
  title?: string;
  /** A filter: it can be emptied, and answers through `selectedTag`; otherwise through `setTabs`. */
  haveReset?: boolean;
  /** Only tags, no kinds of customers. */
  hideCustormer?: boolean;
  selectedTabs?: CustomerTag[];
  custormerLabels?: CustomerPropertyChoice;
  setTabs?: (tags: CustomerTag[]) => void;
  selectedTag?: (tags: CustomerTag[], kind: CustomerPropertyChoice) => void;
}

interface Lists {
  properties: CustomerProperty[];
  parts: CustomerProperty[];
  groups: CustomerTagGroup[];
}

interface State {
  /** In the order of their choice. */
  tags: CustomerTag[];
  kind: ChosenKind;
}

const tint = { wordColor: color.colorOrange, backColor: color.colorTransparentOrange };
const MARGIN = 16;
const GAP = 32;

/** The tags of a customer, or what a list of customers is narrowed to. */
export class CRMTagSelected extends BasePage<'crm', TagSelectedParams, State> {
  state: State = {
    tags: this.props.selectedTabs ?? [],
    kind: {
      code: this.props.custormerLabels?.customerPropertyCode ?? undefined,
      child: this.props.custormerLabels?.customerPropertyChildCode ?? undefined,
    },
  };

  private lists = this.loaded<Lists>({
    from: async () => {
      const { hideCustormer } = this.props;
      const [properties, parts, groups] = await Promise.all([
        hideCustormer ? [] : this.listed(ask({ url: this.apis.getTabData, body: { includeAll: false } }), ''),
        hideCustormer ? [] : this.listed(loadParts()),
        this.listed(ask({ url: this.apis.urlForCRMTagSelected }), '数据请求失败'),
      ]);
      return { properties, parts, groups };
    },
  });

  componentDidMount() {
    this.lists.load();
  }

  /** One list that does not come leaves the others to choose from. */
  private async listed(list: Promise<any[] | undefined>, failText?: string) {
    try {
      return (await list) ?? [];
    } catch (problem) {
      if (!(problem instanceof Refusal)) throw problem;
      const text = failText ?? problem.message;
      if (text && !this.life.isOver) this.toast(text);
      return [];
    }
  }

  private reset = () => this.setState({ tags: [], kind: {} });

  private confirm = () => {
    const { haveReset, selectedTag, setTabs } = this.props;
    const { tags, kind } = this.state;
    const { properties = [], parts = [] } = this.lists.data ?? {};
    if (haveReset) selectedTag?.(tags, { ...choiceOf(kind, properties, parts), ...tint });
    else setTabs?.(tags);
    this.router.jumpPop();
  };

  private get cellWidth() {
    return Math.floor((this.windowWidth - 2 * MARGIN - 2 * GAP) / 3);
  }

  private renderHead = (name: string, dot: string = color.colorOrange) => (
    <View style={styles.head}>
      <View style={[styles.dot, { backgroundColor: dot }]} />
      <Text style={styles.title}>{name}</Text>
    </View>
  );

  private renderGroup = (group: CustomerTagGroup, at: number) => (
    <View key={at}>
      {this.renderHead(group.name, group.wordColor)}
      <View style={styles.tags}>
        {group.childs?.map((tag) => {
          const isChosen = this.state.tags.some(({ name }) => name === tag.name);
          return (
            <TouchableOpacity
              key={tag.code}
              role="button"
              aria-pressed={isChosen}
              style={[styles.tag, { width: this.cellWidth }, isChosen && { backgroundColor: tag.backColor }]}
              onPress={() => this.setState(({ tags }) => ({ tags: afterTap(tags, tag, group) }))}
            >
              <Text numberOfLines={2} style={[styles.name, isChosen && { color: tag.wordColor }]}>
                {tag.name}
              </Text>
            </TouchableOpacity>
          );
        })}
      </View>
    </View>
  );

  private renderLists = ({ properties, parts, groups }: Lists) => (
    <>
      <ScrollView style={styles.page} contentContainerStyle={styles.end}>
        {!this.props.hideCustormer && (
          <>
            {this.renderHead('客户属性')}
            <View style={styles.kinds}>
              <PropertyButtons
                properties={properties}
                parts={parts}
                chosen={this.state.kind}
                onProperty={(property) =>
                  this.setState(({ kind }) => ({ kind: afterKindTap(kind, property) }))
                }
                onPart={({ code }) =>
                  this.setState(({ kind }) => ({
                    kind: { ...kind, child: kind.child === code ? undefined : code },
                  }))
                }
                width={this.cellWidth}
                gap={GAP}
                tint={tint}
              />
            </View>
          </>
        )}
        {groups.map(this.renderGroup)}
      </ScrollView>
      <View style={styles.bar}>
        {this.props.haveReset && (
          <TouchableOpacity role="button" style={styles.reset} onPress={this.reset}>
            <Text style={styles.resetText}>重置</Text>
          </TouchableOpacity>
        )}
        <MainButton isBar title="确定" style={styles.confirm} onPress={this.confirm} />
      </View>
    </>
  );

  render() {
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: this.props.title })}
        {this.lists.render(this.renderLists)}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.container },
  end: { paddingBottom: 46 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 24, marginHorizontal: MARGIN },
  dot: { width: 8, height: 8, borderRadius: 4 },
  title: { fontSize: 15, fontWeight: '500', color: color.textPrimary },
  kinds: { marginTop: 20, marginHorizontal: MARGIN },
  tags: {
    marginTop: 20,
    marginHorizontal: MARGIN,
    flexDirection: 'row',
    flexWrap: 'wrap',
    columnGap: GAP,
    rowGap: 20,
  },
  tag: {
    minHeight: 40,
    borderRadius: 2,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.colorBgGray,
  },
  name: { fontSize: 14, textAlign: 'center', color: color.textFive },
  bar: { flexDirection: 'row' },
  reset: {
    flex: 1,
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.background,
  },
  resetText: { fontSize: 16, color: color.primary },
  confirm: { flex: 1, minHeight: 44 },
});
