/*
 * Pops up the units one level at a time and reports the one that is chosen. The tree works out the
 * next state for opening a unit, choosing one or returning to a level; the component stores that
 * result and draws its path as tabs and its units as a list. The tree is empty at first and is
 * rebuilt from the stored record after mounting, so the record has to be in the store by then. A
 * choice goes to the parent together with its path, and the mark follows the name that the parent
 * hands back.
 */
import { BaseComponent } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { PopupPage } from '@app/components/kit/PopupPage';
import { color } from '@app/services/theme';
import { words } from '@app/services/tools/words';
import { createRef } from 'react';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { isOpenEnded, type UnitChoice, type UnitPathEntry, UnitTree } from './unitPath';
import { type MeetingOrgNode, orgStore } from './units';

interface UnitSelectProps {
  /**
   * Goes to the tree when a unit is chosen; without it an empty list is used.
   */
  checkOrgData?: string[];
  changeName: (unit: MeetingOrgNode, path: UnitPathEntry[]) => void;
  /** The path chosen last; an empty one makes the pop-up open at the top level. */
  defaultValue?: UnitPathEntry[];
  /** Name of the unit that carries the mark. */
  defaultOrg?: string;
}

/** Pop-up from the lower edge to choose a unit, level by level. */
export class UnitSelectPopup extends BaseComponent<UnitSelectProps, UnitChoice> {
  /**
   * Has to stand before the state: fields are set in the order they are written, and the state is
   * already made by this tree.
   */
  private tree = new UnitTree();
  state = this.tree.start(this.props.defaultValue);
  private popup = createRef<PopupPage>();

  async componentDidMount() {
    const record = await orgStore.read();
    // Without a record the tree stays empty, and so does the list.
    this.tree = new UnitTree(record?.dataColl ?? []);
    // Only the listed units are replaced; the path and the current level remain those of the
    // start.
    if (!this.life.isOver) this.setState({ selectData: this.tree.top });
  }

  modalShow() {
    // Only a path that is given and empty leads back to the top. With a filled one, or none at
    // all, the pop-up shows the level where it was left.
    if (this.props.defaultValue?.length === 0) this.setState(this.tree.start());
    this.popup.current?.show();
  }

  modalHide = () => this.popup.current?.dismiss();

  private open = (unit: MeetingOrgNode) => this.setState(this.tree.open(this.state, unit));

  private choose = (unit: MeetingOrgNode) => {
    // The result is kept in a variable because the parent needs its path at once, and this.state
    // may still hold the old one after setState.
    const choice = this.tree.choose(this.state, unit, this.props.checkOrgData ?? []);
    this.setState(choice);
    this.props.changeName(unit, choice.path);
    this.modalHide();
  };

  private renderTabs() {
    // The current level may lie one past the path. With two units in it, 0 and 1 are their tabs,
    // and 2 is the level still to be chosen from, whose tab reads 请选择.
    const { path, curIndex } = this.state;
    const tint = (isCurrent: boolean) => ({ color: isCurrent ? color.primary : color.textLevel });
    return (
      <View>
        <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.tabs}>
          {path.map(({ nodeData, isLastOne }, at) => (
            <TouchableOpacity
              key={nodeData.code}
              role="button"
              style={styles.tab}
              onPress={() => this.setState(this.tree.showLevel(this.state, at))}
            >
              <Text style={[styles.tabText, tint(at === curIndex)]}>
                {nodeData.cnName}
                {isLastOne && '/'}
              </Text>
            </TouchableOpacity>
          ))}
          {isOpenEnded(path) && (
            <View style={styles.tab}>
              <Text style={[styles.tabText, tint(curIndex === path.length)]}>请选择</Text>
            </View>
          )}
        </ScrollView>
        <DividerLine />
      </View>
    );
  }

  private renderUnit = ({ item: unit }: { item: MeetingOrgNode }) => {
    // The mark goes by name, as that is what the parent hands over.
    const isChosen = unit.cnName === this.props.defaultOrg;
    // Decides what a tap on the name does: it opens a unit that has a level below and chooses one
    // that has none. The radio button chooses on any level, so a unit with lower ones can be taken
    // as well.
    const isOpenable = !!this.tree.below(unit);
    const { ic_singleSelected, ic_singleSelect, arowr } = this.Images;
    return (
      <View>
        <View style={styles.row}>
          <TouchableOpacity
            role="radio"
            aria-checked={isChosen}
            aria-label={words`选择${unit.cnName}`}
            style={styles.mark}
            onPress={() => this.choose(unit)}
          >
            <Image source={(isChosen ? ic_singleSelected : ic_singleSelect).source} style={styles.icon} />
          </TouchableOpacity>
          <TouchableOpacity
            role="button"
            style={styles.name}
            onPress={() => (isOpenable ? this.open(unit) : this.choose(unit))}
          >
            <Text style={styles.nameText}>{unit.cnName}</Text>
          </TouchableOpacity>
          {isOpenable && (
            <TouchableOpacity
              role="button"
              aria-label={words`${unit.cnName}的下级单位`}
              style={styles.mark}
              onPress={() => this.open(unit)}
            >
              <Image source={arowr.source} style={styles.icon} />
            </TouchableOpacity>
          )}
        </View>
        <DividerLine style={{ marginLeft: 44 }} />
      </View>
    );
  };

  render() {
    // The list has the level as its key, so each level gets a new list that begins at the top
    // instead of keeping the scroll position of the last one.
    return (
      <PopupPage
        ref={this.popup}
        animateType="bottomup"
        width={this.windowWidth}
        height={(this.windowHeight * 2) / 3}
      >
        <View style={styles.header}>
          <View style={styles.mark} />
          <Text style={styles.title}>单位选择</Text>
          <TouchableOpacity role="button" aria-label="关闭" style={styles.mark} onPress={this.modalHide}>
            <Image source={this.Images.ic_delete.del_close} style={styles.icon} />
          </TouchableOpacity>
        </View>
        {this.renderTabs()}
        <FlatList
          key={this.state.curIndex}
          style={{ flex: 1 }}
          usualRowHeight={45}
          data={this.state.selectData}
          keyExtractor={({ code }) => code}
          renderItem={this.renderUnit}
        />
      </PopupPage>
    );
  }
}

/**
 * The width of 44 for mark is used in three ways: the divider under a row is indented by the same
 * 44 to begin below the name, and an empty mark in the header balances the closing button so that
 * the title stays centred. Change them together.
 */
const styles = StyleSheet.create({
  header: { height: 48, flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, fontSize: 17, textAlign: 'center', color: color.textPrimary },
  tabs: { paddingHorizontal: 10 },
  tab: { minHeight: 40, paddingHorizontal: 6, justifyContent: 'center' },
  tabText: { fontSize: 14 },
  row: { minHeight: 40, flexDirection: 'row', alignItems: 'stretch' },
  mark: { width: 44, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, justifyContent: 'center', paddingVertical: 8 },
  icon: { width: 20, height: 20 },
  nameText: { fontSize: 15, color: color.textPrimary },
});
