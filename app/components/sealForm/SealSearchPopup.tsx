/*
 * Walks a tree of seals one level at a time, or lists what a search by name finds, and reports the
 * choice to its holder. Opening it loads the top list; each level opened puts its node and the
 * list it stood in on a path, from which the tabs can bring that list back. Whether a category
 * code is given decides the mode: without it a pressed seal ends the choice at once, with it seals
 * are ticked and the sheet's confirm button ends it.
 */
import { BaseComponent } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import type { PopupPage } from '@app/components/kit/PopupPage';
import { TitledSheet } from '@app/components/kit/TitledSheet';
import { host } from '@app/services/native/host';
import { color } from '@app/services/theme';
import { createRef } from 'react';
import { StyleSheet, Text, TextInput, TouchableOpacity, View } from 'react-native';
import { isLevel, type SealPathEntry, type SealTreeNode } from './records';

/** Of the page that holds it. Sign reports name the same addresses differently. */
type SealApis = Partial<
  Record<
    'urlForSealTree' | 'searchSeal' | 'urlForSignSealTree' | 'searchSignSeal' | 'urlForMoreSealList',
    string
  >
>;

interface SealSearchPopupProps {
  apis: SealApis;
  /** With it several seals of that kind are ticked, company by company. */
  sealCategoryCode?: string;
  /** The way to the last choice, shown again at the next opening. */
  defaultValue?: readonly SealPathEntry[];
  /** One seal, with the way to it. */
  changeName?: (seal: SealTreeNode, path: SealPathEntry[]) => void;
  /** Several: the last step of the way has the list with its ticks. */
  changeNames?: (path: SealPathEntry[], searched: boolean) => void;
}

/**
 * The list on show is selectAddress, and curIndex is its place in the path. The path may reach
 * further than that: after a step back the later entries stay as tabs until another choice cuts
 * them off.
 */
interface State {
  selectedItems: readonly SealPathEntry[];
  curIndex: number;
  selectAddress: SealTreeNode[];
  keyWord: string;
  searched: boolean;
}

const closed: State = { selectedItems: [], curIndex: 0, selectAddress: [], keyWord: '', searched: false };

/** Picks seals from the group's tree, level by level or by name. */
export class SealSearchPopup extends BaseComponent<SealSearchPopupProps, State> {
  state = closed;
  private popup = createRef<PopupPage>();
  /** A press beside the pop-up closes it, too: it then goes on where the user was. */
  private startsAnew = true;

  /**
   * Starting afresh puts the default path in the tabs, yet shows the top list at position 0.
   * Choosing several starts so at each opening; choosing one does so as well when no list is
   * there, as after a failed first load.
   */
  modalShow() {
    if (this.startsAnew || this.isMore || !this.state.selectAddress.length) {
      this.setState({ ...closed, selectedItems: this.props.defaultValue ?? [] });
      this.load();
    }
    this.startsAnew = false;
    this.popup.current?.show();
  }

  modalHide = () => {
    this.startsAnew = true;
    host.Keyboard.dismiss();
    this.popup.current?.dismiss();
  };

  private get isMore() {
    return this.props.sealCategoryCode !== undefined;
  }

  /**
   * Decides whether a press goes a level down or picks. For one seal, an empty category code or
   * name marks a level, while an absent one does not. For several, hasChildren decides, except
   * after a search, when no row opens.
   */
  private opens = (node: SealTreeNode) =>
    this.isMore ? !!node.hasChildren && !this.state.searched : isLevel(node);

  private textOf = ({ name, displayName }: SealTreeNode) =>
    this.isMore && !this.state.searched ? (displayName ?? name) : name;

  /**
   * An answer replaces the list on show even when it is empty. A failure leaves the list alone and
   * runs the caller's handler, where choose and search put back what they had changed in advance.
   */
  private ask(question: { url?: string; by?: 'post'; body: Record<string, any> }, failed = () => {}) {
    this.fetch<SealTreeNode[]>({
      ...question,
      url: question.url ?? '',
      kind: 'seals',
      loading: true,
      take: (list) => {
        if (!list?.length) this.toast('暂无印章');
        this.setState({ selectAddress: list ?? [] });
      },
      failed: () => {
        this.toast('请求失败，请稍后再试');
        failed();
      },
    });
  }

  private load(node?: SealTreeNode, failed?: () => void) {
    const { apis, sealCategoryCode } = this.props;
    if (this.isMore) {
      // Without a node there is nothing to spread, so the body has no parentId and the request is
      // for the top level.
      const body = { sealCategoryCode, ...(node && { parentId: node.id }) };
      return this.ask({ url: apis.urlForMoreSealList, body }, failed);
    }
    this.ask({ url: apis.urlForSealTree ?? apis.urlForSignSealTree, by: 'post', body: node ?? {} }, failed);
  }

  private choose(node: SealTreeNode) {
    const before = this.state;
    // The path is cut at the current position before the choice is added. With three entries and
    // curIndex 1, the first is kept, the new one lands at index 1 and curIndex becomes 2.
    const path = [
      ...before.selectedItems.slice(0, before.curIndex),
      { nodeData: node, nodeList: before.selectAddress },
    ];
    // A seal ends the choice without entering the state, so the holder has to hand the path back
    // as defaultValue for the tabs to show it at the next opening.
    if (!this.opens(node)) {
      this.props.changeName?.(node, path);
      return this.modalHide();
    }
    // The path moves on before the answer is there; if the request fails, the state taken at the
    // press is put back, so tabs and list still match.
    this.setState({ selectedItems: path, curIndex: path.length, searched: false });
    this.load(node, () => this.setState(before));
  }

  private tick({ id }: SealTreeNode) {
    // The mark goes on a copy of the node in a new list. Lists kept in the path or in defaultValue
    // share these nodes and would change with it otherwise.
    this.setState(({ selectAddress }) => ({
      selectAddress: selectAddress.map((node) =>
        node.id === id ? { ...node, checked: !node.checked } : node,
      ),
    }));
  }

  private confirm = () => {
    const { selectedItems, curIndex, selectAddress, searched } = this.state;
    // With curIndex 1 the holder gets two entries: the opened company with the list it stood in,
    // then the current list without nodeData. That list includes the seals left unticked, so the
    // holder has to go by checked.
    this.props.changeNames?.([...selectedItems.slice(0, curIndex), { nodeList: selectAddress }], searched);
    this.modalHide();
  };

  private goTo(at: number) {
    // The answer for a level still loading would otherwise replace the list taken from the path
    // here.
    this.life.forget('seals');
    this.setState(({ selectedItems }) => ({ curIndex: at, selectAddress: selectedItems[at].nodeList }));
  }

  /**
   * Emptying the field works like the clear button. Spaces alone are trimmed to an empty text and
   * leave the list as it is.
   */
  private type = (typed: string) => {
    if (!typed) return this.clear();
    this.setState({ keyWord: typed.trim() });
  };

  private clear = () => {
    const { searched, selectedItems } = this.state;
    this.setState({ keyWord: '' });
    // With no search and no path the top list is already the right one, so only the text goes.
    // Otherwise everything returns to the top level and is loaded again.
    if (!searched && !selectedItems.length) return;
    this.setState({ ...closed });
    this.load();
  };

  private search = () => {
    const { keyWord, selectedItems, curIndex, searched } = this.state;
    if (!keyWord) return this.toast('请输入搜索内容！');
    const { apis, sealCategoryCode } = this.props;
    // Results have no way through the tree, so the path starts over: a seal chosen from them is
    // reported with a path of one entry.
    this.setState({ selectedItems: [], curIndex: 0, searched: true });
    host.Keyboard.dismiss();
    const name = encodeURIComponent(keyWord);
    const question = {
      url: apis.searchSeal ?? apis.searchSignSeal,
      body: { name, ...(this.isMore && { sealCategoryCode }) },
    };
    // The list before stays, and is not what was found: its companies could be ticked as seals.
    this.ask(question, () => this.setState({ selectedItems, curIndex, searched }));
  };

  private renderSearch() {
    const { keyWord } = this.state;
    return (
      <View style={styles.search}>
        <Image source={this.Images.graySearch_icon.source} style={styles.glass} />
        <TextInput
          placeholder="搜索印章"
          placeholderTextColor={color.colorPlaceholder}
          maxLength={20}
          returnKeyType="search"
          value={keyWord}
          style={styles.field}
          onChangeText={this.type}
          onSubmitEditing={this.search}
        />
        {keyWord ? (
          <TouchableOpacity role="button" aria-label="清除" style={styles.clear} onPress={this.clear}>
            <Image source={this.Images.ic_arrow_del.source} style={styles.glass} />
          </TouchableOpacity>
        ) : null}
      </View>
    );
  }

  /**
   * The closing 请选择 tab stands for a level still to be chosen from, so it is left out when the
   * path ends in a seal. A default path of level A and seal B gives "A/" and "B", with A
   * highlighted because curIndex starts at 0.
   */
  private renderTabs() {
    const { selectedItems, curIndex } = this.state;
    const last = selectedItems.at(-1)?.nodeData;
    const tab = (at: number, text: string, onPress?: () => void) => (
      <Text
        key={at}
        role={onPress ? 'link' : undefined}
        style={[styles.tab, { color: at === curIndex ? color.primary : color.textSecondary }]}
        onPress={onPress}
      >
        {text}
      </Text>
    );
    return (
      <View style={styles.tabs}>
        {selectedItems.map(({ nodeData }, at) =>
          tab(at, nodeData ? `${this.textOf(nodeData)}${this.opens(nodeData) ? '/' : ''}` : '', () =>
            this.goTo(at),
          ),
        )}
        {(!last || this.opens(last)) && tab(selectedItems.length, '请选择')}
      </View>
    );
  }

  private renderRow = ({ item: node }: { item: SealTreeNode }) => {
    const opens = this.opens(node);
    // When several are chosen, a company that opens gets no box; its press leads down through
    // choose.
    const isTicked = this.isMore && !opens;
    const { checkBox_major, unCheckBox_major, ic_right_arrow } = this.Images;
    return (
      <TouchableOpacity
        role={isTicked ? 'checkbox' : 'button'}
        aria-checked={isTicked ? !!node.checked : undefined}
        style={styles.row}
        onPress={() => (isTicked ? this.tick(node) : this.choose(node))}
      >
        {isTicked && (
          <Image source={(node.checked ? checkBox_major : unCheckBox_major).source} style={styles.box} />
        )}
        <Text numberOfLines={1} style={styles.name}>
          {this.textOf(node)}
        </Text>
        {opens && <Image source={ic_right_arrow.source} style={styles.glass} />}
      </TouchableOpacity>
    );
  };

  /**
   * Keying the list by curIndex mounts a new one at each change of level, so it begins at the top
   * instead of keeping the old scroll position. Closing by itself only puts the keyboard away
   * here; startsAnew is left to modalHide.
   */
  render() {
    return (
      <TitledSheet
        ref={this.popup}
        title="印章名称"
        onConfirm={this.isMore ? this.confirm : undefined}
        onClose={this.modalHide}
        onClosed={() => host.Keyboard.dismiss()}
      >
        {this.renderSearch()}
        {this.renderTabs()}
        <FlatList
          key={this.state.curIndex}
          style={{ flex: 1 }}
          keyboardShouldPersistTaps="handled"
          usualRowHeight={44}
          data={this.state.selectAddress}
          keyExtractor={({ id }) => id}
          renderItem={this.renderRow}
        />
        {this.renderLoading()}
      </TitledSheet>
    );
  }
}

const styles = StyleSheet.create({
  search: {
    height: 36,
    marginHorizontal: 16,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    backgroundColor: color.background,
  },
  glass: { width: 16, height: 16, marginHorizontal: 10, resizeMode: 'contain' },
  field: { flex: 1, height: 36, fontSize: 14, color: color.textPrimary },
  clear: { height: 36, justifyContent: 'center' },
  tabs: { paddingHorizontal: 16, paddingVertical: 6, flexDirection: 'row', flexWrap: 'wrap', columnGap: 4 },
  tab: { fontSize: 14, lineHeight: 28 },
  row: {
    minHeight: 44,
    paddingLeft: 16,
    flexDirection: 'row',
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: color.divider,
  },
  box: { width: 20, height: 20, marginRight: 10 },
  name: { flex: 1, fontSize: 15, lineHeight: 22, color: color.textPrimary },
});
