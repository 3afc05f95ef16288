import { BasePage, DayWatch } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { Image } from '@app/components/kit/Image';
import { Pager, type PagerHandle } from '@app/components/kit/Pager';
import { BottomSpace } from '@app/components/widgets/BottomSpace';
import { TabStrip } from '@app/components/widgets/TabStrip';
import { eventBus } from '@app/services/events';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FavouriteRow, SLIDE } from './FavouriteRow';
import type { FavouriteKind } from './kinds';

interface State {
  /** List on show. */
  current: number;
  isEditing: boolean;
  /** Keys of what is chosen to be taken out. */
  marked: ReadonlySet<string>;
  isLeaving: boolean;
}

const PAGE = 10;
const TABS = 192;
const noMarks = { marked: new Set<string>(), isLeaving: false };

/** What the user has marked elsewhere, to read again or to take out; several lists stand under tabs. */
export class FavouritesPage extends BasePage<'setting', { kinds: readonly FavouriteKind<any>[] }, State> {
  state: State = { current: 0, isEditing: false, ...noMarks };
  private pager = createRef<PagerHandle>();

  private lists = this.props.kinds.map((kind) => {
    const { url, firstPage, wanted, keyOf, lackText = '' } = kind;
    const rows = this.pagedRows<any, { pageData?: any[]; dataCount?: number }>({
      url: () => url,
      wanted: () => wanted ?? {},
      firstPage,
      pageSize: PAGE,
      keyOf,
      lackText,
      isLast: ({ dataCount }, page, { pageIndex }) =>
        page.length < PAGE || (pageIndex - firstPage + 1) * PAGE >= Number(dataCount),
    });
    return { kind, rows };
  });

  private get list() {
    return this.lists[this.state.current];
  }

  componentDidMount() {
    for (const { kind, rows } of this.lists) {
      rows.reload();
      if (kind.changedBy) this.hear(kind.changedBy, rows.reload);
      if (kind.isWalked)
        this.hear('getMoreData', () => {
          if (this.state.isEditing || rows.isComplete) eventBus.emit('isFollowLast', true);
          else rows.more();
        });
    }
  }

  /** By now they have waited longer. */
  private renew = () => {
    for (const { rows } of this.lists) rows.renew();
  };

  private edit = () => {
    if (this.list.rows.rows.length) this.setState(({ isEditing }) => ({ isEditing: !isEditing, ...noMarks }));
  };

  private mark(key: string) {
    const marked = new Set(this.state.marked);
    if (!marked.delete(key)) marked.add(key);
    this.setState({ marked });
  }

  private get isAllMarked() {
    const { rows } = this.list.rows;
    return rows.length > 0 && rows.every((row) => this.state.marked.has(this.list.kind.keyOf(row)));
  }

  private markAll = () => {
    const { kind, rows } = this.list;
    this.setState({ marked: new Set(this.isAllMarked ? [] : rows.rows.map(kind.keyOf)) });
  };

  private remove = () => {
    const { list } = this;
    const { kind, rows } = list;
    const isMarked = (row: unknown) => this.state.marked.has(kind.keyOf(row));
    const chosen = rows.rows.filter(isMarked);
    if (!chosen.length) return kind.noneText && this.toast(kind.noneText);
    void this.submit({
      ...kind.removal(chosen),
      failed: (text, { isTold }) => this.toast(isTold ? text : kind.failText),
      done: () => {
        this.toast('删除成功');
        // The tabs stay open to taps: another list may be on show by now.
        if (list === this.list) this.setState({ isLeaving: true });
        const gone = new Set(chosen.map(kind.keyOf));
        setTimeout(() => this.life.isOver || this.takeOut(list, gone), SLIDE);
      },
    });
  };

  private takeOut(list: typeof this.list, gone: ReadonlySet<string>) {
    const { kind, rows } = list;
    rows.change((all) => all.filter((row) => !gone.has(kind.keyOf(row))));
    if (list !== this.list) return;
    this.setState(({ isEditing }) => ({ isEditing: isEditing && rows.rows.length > 0, ...noMarks }));
  }

  private show = (current: number) => {
    if (current !== this.state.current) this.setState({ current, isEditing: false, ...noMarks });
  };

  private pressTab = (at: number) => {
    if (at === this.state.current) return this.state.isEditing || this.list.rows.reloadFromTop();
    this.pager.current?.goToPage(at);
  };

  private renderList = ({ kind, rows }: (typeof this.lists)[number]) => {
    const { marked, isLeaving, isEditing } = this.state;
    const isOpen = isEditing && kind === this.list.kind;
    return (
      <View key={kind.name} style={styles.fill}>
        {this.renderFlatList<any>({
          ...rows.list,
          isStill: isOpen,
          ItemSeparatorComponent: DividerLine,
          errorText: this.config.alertRequestFail,
          usualRowHeight: 76,
          renderItem: ({ item, index }) => {
            const key = kind.keyOf(item);
            const isMarked = isOpen && marked.has(key);
            return (
              <FavouriteRow
                isEditing={isOpen}
                isMarked={isMarked}
                isLeaving={isMarked && isLeaving}
                onPress={() => (isOpen ? this.mark(key) : kind.open(item, index, rows.rows))}
              >
                <kind.Row favourite={item} />
              </FavouriteRow>
            );
          },
        })}
      </View>
    );
  };

  private renderBar() {
    const { cancelAllSelected, allSelected, delete: remove } = this.config.MyCollection;
    const { app_selecteds, app_Noselecteds } = this.Images;
    const isAll = this.isAllMarked;
    return (
      <View style={styles.ground}>
        <DividerLine />
        <View style={styles.bar}>
          <TouchableOpacity role="checkbox" aria-checked={isAll} style={styles.button} onPress={this.markAll}>
            <Image source={(isAll ? app_selecteds : app_Noselecteds).source} style={styles.mark} />
            <Text style={styles.text}>{isAll ? cancelAllSelected : allSelected}</Text>
          </TouchableOpacity>
          <TouchableOpacity role="button" style={styles.button} onPress={this.remove}>
            <Text style={[styles.text, styles.red]}>{remove}</Text>
          </TouchableOpacity>
        </View>
        <BottomSpace />
      </View>
    );
  }

  render() {
    const { current, isEditing } = this.state;
    const { edit, cancel, myCollection } = this.config.MyCollection;
    const isTabbed = this.lists.length > 1;
    const tabs = this.lists.map(({ kind: { name } }) => ({ name, keys: name }));
    return (
      <View style={styles.page}>
        {this.renderNavBar({
          title: isTabbed ? (
            <TabStrip tabs={tabs} current={current} width={TABS} onPress={this.pressTab} />
          ) : (
            myCollection
          ),
          rightButton: this.renderRightButton({
            title: isEditing ? cancel : edit,
            color: this.list.rows.rows.length ? color.primary : color.colorGrayText,
            onPress: this.edit,
          }),
        })}
        {isTabbed ? (
          <Pager ref={this.pager} siblings={1} onPageChange={this.show} style={styles.fill}>
            {this.lists.map(this.renderList)}
          </Pager>
        ) : (
          this.renderList(this.list)
        )}
        <DayWatch onChange={this.renew} />
        {isEditing && this.renderBar()}
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: color.colorBgGray },
  fill: { flex: 1 },
  ground: { backgroundColor: color.container },
  bar: { minHeight: 44, flexDirection: 'row', justifyContent: 'space-between' },
  button: { minHeight: 44, paddingHorizontal: 18, flexDirection: 'row', alignItems: 'center', gap: 10 },
  mark: { width: 20, height: 20 },
  text: { fontSize: 15, color: color.textPrimary },
  red: { color: color.colorRedMain },
});
