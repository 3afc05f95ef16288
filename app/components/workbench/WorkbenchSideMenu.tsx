import { Images } from '@app/components/images';
import { Image } from '@app/components/kit/Image';
import { apiTableIndex } from '@app/services/api';
import { cardChoice, rememberPlatforms, selectPlatform } from '@app/services/appMenus';
import { setting } from '@app/services/config';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { ask, type Refusal } from '@app/services/request/ask';
import { byMode, color } from '@app/services/theme';
import { today } from '@app/services/tools/days';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { BasePage } from '../base';
import { DividerLine } from '../formRow';
import { openCustomerService } from './customerService';
import { type MenuRow, menuRows } from './menuRows';
import { GoalButton, ProfileCard } from './ProfileCard';
import { SideDrawer } from './SideDrawer';
import { photoOfUser } from './UserPhoto';
import { WorkbenchColumn, type WorkPlatform } from './WorkbenchColumn';
import { type CardLists, presetOf } from './workCards';

interface WorkbenchSideMenuProps {
  isShow?: boolean | 1;
  /** Name of its entry in the registry. */
  name?: string;
  isShowWorkPlatform?: boolean;
}

interface WorkbenchSideMenuState {
  points?: unknown;
  workPlatformList: WorkPlatform[];
  moodCalendar: { data?: { type?: string } };
  /** Code of the workbench that is being switched to. */
  pending?: string;
}

const { MainApi, IntegralApi } = apiTableIndex;

/** The user's own pages and workbenches, in a drawer over the main tabs. A modal of the registry. */
export class WorkbenchSideMenu extends BasePage<'', WorkbenchSideMenuProps, WorkbenchSideMenuState> {
  /** The registry's name for it, whatever the build makes of the class's own. */
  static displayName = 'WorkbenchSideMenu';

  state: WorkbenchSideMenuState = { workPlatformList: [], moodCalendar: {} };

  componentDidMount() {
    if (this.props.isShowWorkPlatform) this.loadWorkbenches();
    this.loadPoints();
    this.readMood();
    this.hear('refreshIntegralInfo', this.loadPoints);
    this.hear('refreshWorkPlatform', this.loadWorkbenches);
    this.hear('refreshMoodCalendar', this.readMood);
  }

  private loadPoints = () => {
    this.fetch({
      url: IntegralApi.getMyIntegralInfo,
      take: (data) => this.setState({ points: data?.total }),
      failed: this.log,
    });
  };

  private readMood = async () => {
    const key = `${today()}-${globals.userInfo?.logonName}`;
    const moodCalendar = await globals.storageUtil.getValue(key).catch(() => null);
    this.setState({ moodCalendar: moodCalendar ?? {} });
  };

  private loadWorkbenches = () => {
    this.setState({ workPlatformList: [] });
    this.fetch<WorkPlatform[]>({
      url: MainApi.getWorkPlatform,
      take: (list) => list?.length && this.takeWorkbenches(list),
      failed: this.log,
    });
  };

  private takeWorkbenches(workPlatformList: WorkPlatform[]) {
    const current = workPlatformList.find(({ isSelect }) => isSelect);
    if (current) void selectPlatform(current.code);
    void rememberPlatforms(workPlatformList);
    eventBus.emit('refreshMoodCalendar');
    this.setState({ workPlatformList });
  }

  private show(isShow: boolean) {
    globals.store.dispatch({ type: 'showModal', modalName: this.props.name, isShow });
  }

  /** Hiding what is hidden would clear the way for pop-ups over another one. */
  private close = () => {
    if (this.props.isShow) this.show(false);
  };

  private open = (scene: string, params?: Record<string, any>) => {
    this.close();
    this.router.jumpToPage(scene, params);
  };

  private chooseWorkbench = (workbench: WorkPlatform) => {
    if (this.state.pending) return;
    if (workbench.isDefault || workbench.isSetCard) return void this.switchTo(workbench.code);
    this.close();
    this.presetCards(workbench.code);
  };

  /** Who has just been sent to the sign-in knows already why. */
  private failed = (text: string, { body }: Refusal) => {
    if (body || globals.userInfo) this.toast(text);
  };

  private async switchTo(code: string) {
    this.setState({ pending: code });
    await this.submit({
      url: MainApi.setWorkPlatform,
      by: 'get',
      body: { workbenchCode: code },
      mayLackState: true,
      loading: false,
      accepted: () => {
        void selectPlatform(code);
        eventBus.emit('Global_VodOrorRefresh');
      },
      failText: this.strings.dataRequestFailed,
      failed: this.failed,
    });
    this.setState({ pending: undefined });
    this.close();
  }

  /** A workbench that is new to the user begins with the choice of its cards. */
  private presetCards(code: string) {
    const endLoading = globals.publicToast.showLoading('加载中...');
    // A kick-out takes the drawer away before there is an answer.
    this.life.endsWith(endLoading);
    this.fetch<Parameters<typeof presetOf>[0]>({
      url: MainApi.getHomeAllMenus,
      body: { workbenchCode: code },
      take: (offers) => {
        endLoading();
        if (!offers?.length) return this.toast('该工作台卡片数据为空');
        this.open('workPassCard', {
          ...presetOf(offers),
          isPreset: true,
          callback: (answer?: CardLists & { confirm?: boolean }) =>
            answer?.confirm ? this.confirmPreset(code, answer) : this.show(true),
        });
      },
      failText: this.strings.dataRequestFailed,
      failed: (text, refusal) => {
        endLoading();
        this.failed(text, refusal);
      },
    });
  }

  private confirmPreset(code: string, answer: CardLists) {
    const { chosenData, excludedData } = answer;
    void cardChoice.write(code, 'user', { chosenData, excludedData });
    ask({ url: MainApi.addCardPreset, changes: true, body: { workbenchCode: code } }).catch(this.log);
    void this.switchTo(code);
    eventBus.emit('updateCards', answer);
  }

  /** The drawer stays open behind a mini program, but on iOS it would lie over it. */
  private launch(appId: string, trackName: string, params: Record<string, any> = {}) {
    const covers = Platform.OS === 'ios';
    const stay = host.Tracking.beginDuration(trackName);
    if (covers) setTimeout(this.close, 0);
    const header = services.miniProgramAuth.getMiniprogramHeader();
    services.miniProgramBridge.LaunchMini(appId, { ...header, ...params }, true, () => {
      host.Tracking.endDuration(stay);
      if (covers) this.show(true);
    });
  }

  private showMoods = () => {
    const name = this.strings.Track_moodCalendar;
    this.launch(setting('moodCalendarApp', 'mood-calendar'), name, { basementName: '心情日历' });
  };

  private readonly actions = {
    open: this.open,
    callService: () => void openCustomerService(photoOfUser()).catch(this.log),
    showUsage: () => this.launch(this.config.miniProgramID.useweekly, this.strings.Track_UseWeekly),
  };

  private renderRow = ({ icon, text, onPress }: MenuRow) => {
    return (
      <TouchableOpacity key={text} role="button" onPress={onPress} style={styles.row}>
        <Image source={icon.source} style={styles.rowIcon} />
        <Text style={styles.rowText}>{text}</Text>
        <Image source={Images.ic_arrow.arr_right_line} style={styles.arrow} />
      </TouchableOpacity>
    );
  };

  render() {
    const { isShow, isShowWorkPlatform } = this.props;
    const { points, moodCalendar, workPlatformList, pending } = this.state;
    const { TabMine } = this.strings;
    const user = globals.userInfo ?? {};
    const [own, general] = menuRows(TabMine, user, this.actions);
    return (
      <SideDrawer open={!!isShow} onClose={this.close}>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
          <ProfileCard
            user={user}
            points={points}
            mood={moodCalendar.data?.type}
            onPhoto={() => this.open('profileSet', { userInfo: globals.userInfo })}
            onMood={this.showMoods}
            onQRCode={() => this.open('myQRCode', { title: TabMine.myQRCode })}
          />
          <GoalButton onPress={() => this.open('integralManagement')} />
          <View style={styles.columns}>
            {isShowWorkPlatform && (
              <>
                <WorkbenchColumn
                  workbenches={workPlatformList}
                  pending={pending}
                  height={this.windowHeight - 200}
                  onPress={this.chooseWorkbench}
                />
                <View style={styles.divider} />
              </>
            )}
            <View style={styles.rows}>
              {own.map(this.renderRow)}
              <DividerLine style={styles.line} />
              {general.map(this.renderRow)}
            </View>
          </View>
        </ScrollView>
      </SideDrawer>
    );
  }
}

const styles = StyleSheet.create({
  content: { paddingTop: 60 },
  columns: { flexDirection: 'row' },
  divider: { width: 1, backgroundColor: byMode('#ECF0F5', '#ECF0F526') },
  rows: { flex: 1, minWidth: 0, paddingBottom: 50 },
  row: { height: 48, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16 },
  rowIcon: { width: 24, height: 24, resizeMode: 'contain' },
  rowText: { flex: 1, marginLeft: 12, fontSize: 14, color: color.textPrimary },
  arrow: { width: 14, height: 14, resizeMode: 'contain' },
  line: { marginHorizontal: 16, marginVertical: 8 },
});
