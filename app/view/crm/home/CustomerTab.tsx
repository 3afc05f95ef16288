/*
 * Fetches the user's customers of one type in a single request and lists them in the letter groups
 * that `groupsOf` makes. Two choices narrow them: the tags are this tab's own state, while the
 * kind comes from the parent and is reported back to it. Each request goes through `load`, either
 * openly, which empties the list first, or quietly, which leaves the rows in place until the
 * answer comes. The parent calls `refresh` and `shown` through a ref.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ClientLetterList, type LetterGroup } from '../ClientLetterList';
import { CustomerRow } from '../CustomerRow';
import type { CrmCustomer, CustomerPropertyChoice, CustomerTag } from '../records';
import { TagChips } from '../TagChips';
import { FindBar } from './FindBar';
import { type CustomerLabelGroup, groupsOf } from './letters';

interface CustomerTabProps {
  tabLabel: string;
  /** 1: those that the user has added; 2: those of colleagues. */
  type: 1 | 2;
  /** Kind of customer that both tabs are narrowed to; absent until something was chosen once. */
  kind: CustomerPropertyChoice | undefined;
  onKind: (kind: CustomerPropertyChoice) => void;
}

interface State {
  groups: LetterGroup<CrmCustomer>[];
  tags: CustomerTag[];
  isAsking: boolean;
  hasFailed: boolean;
  /** Counts the choices: rows of another one are looked at from the first. */
  choice: number;
}

interface Wanted {
  /** Codes of tags; absent: nothing is said about them. */
  tag?: string;
  kind?: CustomerPropertyChoice;
  /** In the background: what is there stays, also when nothing comes. */
  isQuiet?: boolean;
}

/**
 * Codes 3 and 7 give "3,7". No tags give an empty string, which by itself does not narrow the
 * request.
 */
const codesOf = (tags: readonly CustomerTag[]) => tags.map(({ code }) => code).join(',');

/** The user's customers of one sort, under their letters. */
export class CustomerTab extends BasePage<'crm', CustomerTabProps, State> {
  state: State = { groups: [], tags: [], isAsking: false, hasFailed: false, choice: 0 };

  componentDidMount() {
    this.load({ tag: '' });
  }

  /**
   * A kind that is left out is taken from the props, so callers that care only for tags keep the
   * kind as it is.
   */
  private load({ tag, kind = this.props.kind, isQuiet }: Wanted) {
    const { customerPropertyCode, customerPropertyChildCode } = kind ?? {};
    // With neither tag nor kind this is undefined, and spreading it into the condition adds
    // nothing. With a kind alone the empty or absent tag goes along beside the kind's codes.
    const narrowed = (tag || kind) && { tag, customerPropertyCode, customerPropertyChildCode };
    // Customers of the former choice would pass for those of the new one.
    this.setState(({ groups }) => ({ groups: isQuiet ? groups : [], isAsking: !isQuiet }));
    this.fetch<CustomerLabelGroup[]>({
      url: this.apis.getClientListNew,
      by: 'post',
      body: { condition: { logOnName: globals.userInfo?.logonName, type: this.props.type, ...narrowed } },
      kind: this,
      loading: !isQuiet,
      // An open load raises `choice`, the key of the list, so the new rows are seen from the top;
      // a quiet one keeps it and with it the scroll position. A reply that is no array counts as
      // no customers.
      take: (reply) =>
        this.setState(({ choice }) => ({
          groups: groupsOf(Array.isArray(reply) ? reply : []),
          isAsking: false,
          hasFailed: false,
          choice: isQuiet ? choice : choice + 1,
        })),
      // The groups are not touched. After an open load they are empty already and the error view
      // appears; after a quiet one, rows that are there stay in sight.
      failed: () => this.setState({ isAsking: false, hasFailed: true }),
    });
  }

  /** A customer was added, changed or deleted. */
  refresh = () => this.load({ tag: '', isQuiet: true });

  /** The user has come back to this tab. */
  shown() {
    // An open load that still runs is not doubled. With rows there the reload is quiet, without
    // them it is open and shows that something is going on. The kind comes from the props, so one
    // that was chosen on the other tab takes effect here.
    if (!this.state.isAsking)
      this.load({ tag: codesOf(this.state.tags), isQuiet: this.state.groups.length > 0 });
  }

  /**
   * Hands over the loaded rows without `netSearch`, so the search runs in memory and covers only
   * what the present tags and kind have let through.
   */
  private search = () =>
    this.router.jumpToPage('clientSearch', { data: this.state.groups.flatMap(({ rows }) => rows) });

  private filter = () => {
    const { type, kind } = this.props;
    this.router.jumpToPage('crmTagSelected', {
      title: '选择标签',
      haveReset: true,
      hideCustormer: false,
      ...(type === 1 && { custormerLabels: kind }),
      selectedTabs: this.state.tags,
      // Both choices are passed to `load` directly, because neither the state nor the parent's
      // `kind` has to be updated yet when it runs; reading them there could ask for the former
      // choice.
      selectedTag: (tags: CustomerTag[], chosen: CustomerPropertyChoice) => {
        this.props.onKind(chosen);
        this.setState({ tags });
        this.load({ tag: codesOf(tags), kind: chosen });
      },
    });
  };

  /**
   * Only the tags go. The kind stays, as `load` finds it in the props.
   */
  private clear = () => {
    this.setState({ tags: [] });
    this.load({ tag: '' });
  };

  private open = (person: CrmCustomer) => {
    // Set before the jump, so the letter is there for whatever opens next; the data of a share
    // link carries it as `userLabel`.
    globals.crmClickLabel = person.nameFirstChar;
    this.router.jumpToPage('crmIndex', { pageType: this.props.type, person, title: '业务往来' });
  };

  private renderCustomer = (customer: CrmCustomer) => {
    const { creatorName } = customer;
    // A customer that colleague A shares gets the note "(由A共享)"; own customers get none.
    const note = this.props.type === 2 && creatorName ? `(由${creatorName}共享)` : undefined;
    return <CustomerRow customer={customer} note={note} onOpen={this.open} />;
  };

  /**
   * The order of the checks matters. Rows come first, so a quiet load or its failure does not take
   * the list away. Asking comes before failure, because `hasFailed` stays true during a retry
   * until an answer is taken.
   */
  private renderCustomers() {
    const { groups, isAsking, hasFailed, choice } = this.state;
    if (groups.length)
      return (
        <ClientLetterList
          key={choice}
          groups={groups}
          renderRow={this.renderCustomer}
          keyOf={({ customerCode, code }) => `${customerCode ?? code}`}
          usualRowHeight={102}
        />
      );
    if (isAsking) return <View style={styles.fill} />;
    if (hasFailed)
      return <NetworkErrorView errMessage="请求失败，请稍后再试" onRetry={() => this.load({})} />;
    return <EmptyDataView />;
  }

  render() {
    const { groups, tags, isAsking } = this.state;
    // Counts rows over the groups: 3 under one letter and 2 under another make 5. While an open
    // load runs, the line below gets `false`, which React does not draw, so no misleading 0
    // appears.
    const total = groups.reduce((sum, { rows }) => sum + rows.length, 0);
    return (
      <View style={styles.tab}>
        <FindBar
          onSearch={this.search}
          onFilter={this.filter}
          isFiltered={!!this.props.kind?.customerPropertyCode}
        />
        <View style={styles.line}>
          <Text style={styles.total}>共{!isAsking && total}人</Text>
          <TagChips tags={tags} fontSize={12} style={styles.chips} />
          {tags.length > 0 && (
            <TouchableOpacity role="button" aria-label="清除标签" hitSlop={11} onPress={this.clear}>
              <Image source={this.Images.ic_delete.del_close_roundGray} style={styles.clear} />
            </TouchableOpacity>
          )}
        </View>
        {this.renderCustomers()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  tab: { flex: 1, backgroundColor: color.container },
  line: {
    minHeight: 30,
    marginBottom: 10,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    backgroundColor: color.colorBgGray,
  },
  total: { flexShrink: 0, fontSize: 12, color: color.textFive },
  chips: { flexShrink: 1, paddingVertical: 4 },
  clear: { width: 22, height: 22 },
});
