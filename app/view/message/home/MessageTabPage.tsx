/*
 * Puts a header, an optional filter row, the native conversation view and two overlays on one
 * screen. State decides which of the optional parts are drawn, and the header's title and icon
 * switch them. After mounting, a stored flag chooses between two paths: either the first-use tip
 * is shown and the launch checks wait for its closing, or the checks start at once. A chosen
 * filter goes two ways, into state for the row and over the bridge to the native side.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { roomOfTab, WorkbenchHeader } from '@app/components/workbench';
import { appConstants } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { imBridge } from '@app/services/native/imBridge';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { FilterRow, filterRowHeight } from './FilterRow';
import { FirstUseTip } from './FirstUseTip';
import { PlusMenu } from './PlusMenu';

interface State {
  /** The tip of a fresh installation is shown. */
  firstEnter: boolean;
  isFilterShown: boolean;
  isMenuShown: boolean;
  /** Filter that was chosen last. */
  filter?: number;
}

interface MessageTabProps {
  /** The launch checks, given by the tab container. */
  injectedFun?: () => void;
}

/** Message tab: the phone's conversations, and what the app puts around them. */
export class MessageTabPage extends BasePage<'main', MessageTabProps, State> {
  state: State = { firstEnter: false, isFilterShown: false, isMenuShown: false };
  /** The launch checks would lie over the tip; the page starts them itself. */
  static skipInjectedFun = true;

  componentDidMount() {
    this.readFirstEnter();
  }

  /** Nothing is stored on a phone that had the app before there was a tip. */
  private async readFirstEnter() {
    // Any truthy stored value shows the tip. A failed read counts as false, so a storage error
    // cannot keep the launch checks from running.
    const firstEnter = await globals.storageUtil
      .getValue(appConstants.Global_FirstMessage)
      .then(Boolean, () => false);
    // The read may finish after the page has gone; then neither the state nor the launch checks
    // may be touched.
    if (this.life.isOver) return;
    if (firstEnter) this.setState({ firstEnter });
    else this.props.injectedFun?.();
  }

  private closeTip = () => {
    // The write is not awaited and its failure is swallowed, so closing the tip never depends on
    // storage. If the write fails, the old flag stays and the tip can come back on a later mount.
    globals.storageUtil.setKeyValue(appConstants.Global_FirstMessage, false).catch(() => {});
    // The checks run in the callback of setState, when the tip has already been rendered as
    // hidden.
    this.setState({ firstEnter: false }, () => this.props.injectedFun?.());
  };

  /**
   * Switching the filter row also closes the menu, whereas toggleMenu leaves the filter row as it
   * is.
   */
  private toggleFilter = () =>
    this.setState(({ isFilterShown }) => ({ isFilterShown: !isFilterShown, isMenuShown: false }));

  private toggleMenu = () => this.setState(({ isMenuShown }) => ({ isMenuShown: !isMenuShown }));

  private closeMenu = () => this.setState({ isMenuShown: false });

  /**
   * The number is kept in state so that the row still marks the choice after it was hidden and
   * shown again. Choosing does not hide the row.
   */
  private chooseFilter = (filter: number) => {
    this.setState({ filter });
    imBridge.sessionFilter(filter);
  };

  private renderTitle() {
    return (
      <TouchableOpacity
        role="button"
        accessibilityLabel="筛选会话"
        style={styles.title}
        onPress={this.toggleFilter}
      >
        <Text style={styles.titleText}>{globals.strings.message}</Text>
        <Image source={this.Images.ic_Triangle_night.source} style={styles.triangle} />
      </TouchableOpacity>
    );
  }

  render() {
    const { firstEnter, isFilterShown, isMenuShown, filter } = this.state;
    const { bottomHeight } = globals;
    const { ImSessionView } = host.views;
    // Only Android gets the pressable title that opens the filter row; other platforms get the
    // plain string.
    const isAndroid = Platform.OS === 'android';
    // The native view is given its size in numbers, so the height of the filter row has to be
    // taken off while that row is shown.
    return (
      <View style={{ flex: 1, backgroundColor: color.colorMessageBGBar, paddingBottom: bottomHeight }}>
        <WorkbenchHeader
          title={isAndroid ? this.renderTitle() : globals.strings.message}
          customTitle={isAndroid}
          icons={[
            {
              source: this.Images.tjpd.source,
              style: { width: 20, height: 20 },
              onPress: this.toggleMenu,
              accessibilityLabel: '更多',
            },
          ]}
        />
        {isFilterShown && <FilterRow chosen={filter} onChoose={this.chooseFilter} />}
        <ImSessionView
          width={this.windowWidth}
          height={roomOfTab() - (isFilterShown ? filterRowHeight : 0)}
        />
        {isMenuShown && <PlusMenu onClose={this.closeMenu} />}
        <FirstUseTip visible={firstEnter} onClose={this.closeTip} />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  title: { flexDirection: 'row', alignItems: 'center', height: 44, paddingHorizontal: 12 },
  titleText: { fontSize: 16, fontWeight: 'bold', color: color.textPrimary },
  triangle: { width: 10, height: 6, marginLeft: 5, tintColor: color.textPrimary },
});
