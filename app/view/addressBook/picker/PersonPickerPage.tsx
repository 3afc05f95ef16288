import { BasePage } from '@app/components/base';
import { CoverWatch } from '@app/components/kit/coverage';
import { host, Platform } from '@app/services/native/host';
import {
  allSelectedData,
  answerOpener,
  beginSelection,
  chooseAllNum,
  chooseList,
  convertToUser,
  keyOf,
  type PersonEntry,
  type PersonPickerRequest,
  refusalOf,
} from '@app/services/personSelection';
import { appStyles, color } from '@app/services/theme';
import { nameOf } from '@app/services/tools/plainName';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { ContactsTab } from './ContactsTab';
import { LevelsTab } from './LevelsTab';
import { isMarked, toggle } from './marks';
import { CheckMark } from './rows';
import { TravellerChips } from './TravellerChips';
import type { PickerTab, TabProps } from './tabs';

interface State {
  count: number;
  /** Of each tab: whether everything on it is chosen. */
  all: readonly boolean[];
  current: number;
  /** Counts the changes of the selection. */
  version: number;
}

/** Persons, organisations and labels to choose, for whichever page asks. */
export class PersonPickerPage extends BasePage<'addressBookControl', PersonPickerRequest, State> {
  state: State = { count: 0, all: [false, false, false], current: 1, version: 0 };
  private asked: PersonPickerRequest = this.props;
  private tabs: (PickerTab | null)[] = [];

  constructor(props: PersonPickerPage['props']) {
    super(props);
    beginSelection(props.choosenData);
  }

  componentDidMount() {
    host.Keyboard.dismiss();
    this.changed();
    this.tabs[1]?.enter();
  }

  componentWillUnmount() {
    if (this.asked.isEmail && Platform.OS === 'android') host.StatusBar.setHidden(false);
  }

  private changed = () => {
    if (this.life.isOver) return;
    const count = chooseAllNum();
    this.setState(({ version }) => ({ count, version: version + 1 }));
  };

  private uncovered = (isCovered: boolean) => {
    if (isCovered || this.life.isOver) return;
    this.changed();
    this.tabs[this.state.current]?.enter();
  };

  private setAll = (at: number, isAll: boolean) =>
    this.setState(({ all }) => ({ all: all.map((each, place) => (place === at ? isAll : each)) }));

  private tap = (entry: PersonEntry) => {
    const refusal = refusalOf(entry, this.asked);
    if (refusal) return this.toast(refusal);
    if (!this.asked.isMore) {
      // One step back, wherever the answer of several persons would go.
      return answerOpener({ ...this.asked, fromPageScene: undefined }, [entry]);
    }
    if (isMarked(entry)) this.setAll(this.state.current, false);
    toggle(entry);
    this.changed();
  };

  private toggleTraveller = (traveller: PersonEntry) => {
    toggle({
      displayName: traveller.name || traveller.displayName,
      id: keyOf(traveller),
      objectType: 'Users',
      department: traveller.department,
    });
    if (!isMarked(traveller)) this.setAll(this.state.current, false);
    this.changed();
  };

  private toggleAll = () => {
    const { current, all } = this.state;
    const refusal = this.tabs[current]?.toggleAll(all[current]);
    if (refusal) this.toast(refusal);
  };

  private fileChangeToMembers = () =>
    this.busily(async () => {
      const chosen = [...chooseList().values()];
      const answer = this.asked.canSelectedGroup ? chosen : await convertToUser(chosen);
      if (!this.life.isOver) answerOpener(this.asked, answer);
    });

  private search = () => {
    const { isMore, fromPageScene, title, editIndex, selectShareUsers, isEmail } = this.asked;
    this.router.jumpToPage('addressBookSearchSelect', {
      choosenData: allSelectedData(),
      isMore,
      searchSelect: this.changed,
      fromPageScene,
      fromInputName: title,
      editIndex,
      selectShareUsers,
      isEmail,
    });
  };

  private openChosen = () => {
    const { fromPageScene, isMore, canSelectedGroup, title, editIndex } = this.asked;
    this.router.jumpToPage('selectedPersonnel', {
      fromPageScene,
      isMore,
      canSelectedGroup,
      fromInputName: title,
      editIndex,
      callback: this.changed,
    });
  };

  private tabProps = (at: number): TabProps & { ref: (tab: PickerTab | null) => void } => ({
    ref: (tab) => {
      this.tabs[at] = tab;
    },
    request: this.asked,
    version: this.state.version,
    load: (options) => this.fetch({ loading: true, ...options }),
    forget: (kind) => this.life.forget(kind),
    tap: this.tap,
    changed: this.changed,
    setAll: (isAll) => this.setAll(at, isAll),
  });

  private turned = ({ i }: { i: number }) => this.setState({ current: i }, () => this.tabs[i]?.enter());

  private renderTabs() {
    return this.renderScrollableTabView(
      [
        <View key="tree" tabLabel="组织架构" style={styles.fill}>
          <LevelsTab kind="tree" {...this.tabProps(0)} />
        </View>,
        <View key="contacts" tabLabel="我的联系人" style={styles.fill}>
          <ContactsTab {...this.tabProps(1)} />
        </View>,
        <View key="department" tabLabel="我的部门" style={styles.fill}>
          <LevelsTab kind="department" {...this.tabProps(2)} />
        </View>,
      ],
      { initialPage: 1, locked: true, prerenderingSiblingsNumber: 2, onChangeTab: this.turned },
    );
  }

  private renderBar() {
    const { count, all, current } = this.state;
    const { isMore, choosenData = [] } = this.asked;
    if (!isMore) {
      const [first] = choosenData;
      if (!first) return null;
      return (
        <View style={[styles.bar, styles.single]}>
          <Text style={styles.text}>{nameOf(first)}</Text>
        </View>
      );
    }
    return (
      <View style={styles.bar}>
        <TouchableOpacity
          role="checkbox"
          aria-checked={all[current]}
          style={styles.part}
          onPress={this.toggleAll}
        >
          <CheckMark isMarked={all[current]} />
          <Text style={styles.text}>全选</Text>
        </TouchableOpacity>
        <TouchableOpacity role="button" style={styles.part} onPress={this.openChosen}>
          <Text style={[styles.text, styles.accent]}>{`已选（${count}）`}</Text>
        </TouchableOpacity>
        <TouchableOpacity
          role="button"
          style={[styles.part, styles.filled]}
          onPress={this.fileChangeToMembers}
        >
          <Text style={[styles.text, styles.light]}>确定</Text>
        </TouchableOpacity>
      </View>
    );
  }

  render() {
    const { commonPedestrian = [], commonPedestrianTitle } = this.asked;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '通讯录',
          rightButton: this.renderRightButton({
            images: [{ source: this.Images.icon_navBtn.nav_search, onPress: this.search }],
          }),
        })}
        <View style={styles.fill}>{this.renderTabs()}</View>
        {commonPedestrian.length > 0 && (
          <TravellerChips
            title={commonPedestrianTitle}
            travellers={commonPedestrian}
            isChosen={(id) => chooseList().has(id)}
            onPress={this.toggleTraveller}
          />
        )}
        {this.renderBar()}
        <CoverWatch onChange={this.uncovered} />
        {this.renderLoading()}
        {this.renderWaterMark()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  bar: {
    height: 50,
    flexDirection: 'row',
    backgroundColor: color.container,
    borderTopWidth: appStyles.cssSize.minSize,
    borderTopColor: color.divider,
  },
  single: { paddingHorizontal: 16, alignItems: 'center' },
  part: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  text: { fontSize: 15, color: color.textPrimary },
  accent: { color: color.primary },
  filled: { backgroundColor: color.primary },
  light: { color: color.textPureWhite },
});
