import { BasePage } from '@app/components/base';
import { attachPan } from '@app/components/kit/pan';
import { elementOf } from '@app/components/kit/web';
import { WorkbenchSideMenu } from '@app/components/workbench/WorkbenchSideMenu';
import { eventBus, type Subscription } from '@app/services/events';
import { globals } from '@app/services/globals';
import { Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { appStyles } from '@app/services/theme';
import { openVoiceAssistant } from '@app/view/voiceAssistant';
import dayjs from 'dayjs';
import { createRef } from 'react';
import { Image, Pressable, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { openScene } from './launcher/opening';
import {
  clamp,
  dockedAt,
  PANEL_WIDTH,
  PILL,
  panelHeight,
  panelTop,
  type Side,
  sideAt,
} from './shortcutLayout';
import { hidesVoice } from './voice';

interface State {
  side: Side;
  y: number;
  /** While the button follows the finger. */
  x?: number;
  unfolded: boolean;
  hide: boolean;
}

const entries = [
  { name: '扫一扫', image: 'scanning', open: () => openScene('ScanCodeOCRPage') },
  {
    name: '语音助手',
    image: 'voice_manager',
    open: () => {
      services.utils.sendEventFun(globals.strings.Track_VoiceAssistant);
      openVoiceAssistant();
    },
  },
  {
    name: '新建邮件',
    image: 'new_mail',
    open: () =>
      openScene('editEmail', {
        title: '邮箱',
        emailId: '',
        emailType: 'edit',
        promise: true,
        fromPush: true,
      }),
  },
  {
    name: '新建日程',
    image: 'new_schedule',
    open: () => {
      const today = dayjs().format('YYYY-MM-DD');
      openScene('buildSchedule', {
        startTime: today,
        endTime: today,
        isSchedule: true,
        scenes: 'ScheduleView',
      });
    },
  },
  { name: '填写工作汇报', image: 'work_report', open: () => openScene('reportTemplateList') },
  {
    name: '切换工作台',
    image: 'change_workbench',
    open: () =>
      globals.store.dispatch({
        type: 'showModal',
        modal: WorkbenchSideMenu,
        isShow: true,
        data: { isShowWorkPlatform: true },
      }),
  },
] as const;

/** Button at the edge of the work tab that unfolds a few quick entries. */
export class ShortcutEntryButton extends BasePage<'main', { quickentry: Array<{ name: string }> }, State> {
  state: State = { side: 'right', y: globals.shortcutEntranceHeight, unfolded: false, hide: false };
  private pill = createRef<View>();
  private subscription?: Subscription;
  private detach?: () => void;
  private timer?: ReturnType<typeof setTimeout>;

  componentDidMount() {
    this.subscription = eventBus.addListener('windowHeightChanged', () =>
      this.setState(({ y }) => ({ y: Math.min(y, this.lowest()) })),
    );
    const pill = elementOf(this.pill.current);
    if (!pill) return;
    let grabbed = { x: 0, y: 0 };
    const press = () => {
      this.timer = setTimeout(() => this.unfold(), 500);
    };
    pill.addEventListener('pointerdown', press);
    const detachPan = attachPan(pill, () => ({
      start: ({ x, y }) => {
        clearTimeout(this.timer);
        const left = dockedAt(this.state.side, this.windowWidth);
        // A finger far into the button takes it by its edge.
        grabbed = { x: x - left > 50 ? x : x - left, y: y - this.state.y };
      },
      move: ({ x, y }) =>
        this.setState({
          x: clamp(x - grabbed.x, 0, this.windowWidth - 50),
          y: clamp(y - grabbed.y, this.highest(), this.lowest()),
        }),
      end: ({ x }) => this.setState({ x: undefined, side: sideAt(x - grabbed.x, this.windowWidth) }),
    }));
    this.detach = () => {
      pill.removeEventListener('pointerdown', press);
      detachPan();
    };
  }

  componentWillUnmount() {
    clearTimeout(this.timer);
    this.subscription?.remove();
    this.detach?.();
  }

  private highest = () => (Platform.OS === 'android' ? globals.statusBarHeight : 20);
  private lowest = () => globals.windowHeight - 52 - services.utils.switchScaleSize(136);

  unfold() {
    this.setState({ unfolded: true });
  }

  fold(_immediate?: boolean) {
    this.setState({ unfolded: false });
  }

  show() {
    this.setState({ hide: false });
  }

  hide() {
    this.setState({ hide: true });
  }

  private offered() {
    const names = this.props.quickentry.map(({ name }) => name);
    return entries.filter(({ name }) => names.includes(name) && (name !== '语音助手' || !hidesVoice()));
  }

  private renderEntry = ({ name, image, open }: (typeof entries)[number], at: number) => {
    const { color } = appStyles;
    return (
      <TouchableOpacity
        key={name}
        role="button"
        style={[
          styles.entry,
          at > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: color.divider },
        ]}
        onPress={() => {
          open();
          this.fold(true);
        }}
      >
        <Image source={this.Images[image].source} style={styles.icon} />
        <Text style={{ fontSize: 14, color: color.textPrimary }}>{name}</Text>
      </TouchableOpacity>
    );
  };

  render() {
    const { side, x, y, unfolded, hide } = this.state;
    const { color } = appStyles;
    const screen = this.windowWidth;
    const height = panelHeight(this.props.quickentry.length);
    const left = x ?? dockedAt(side, screen);
    return (
      <>
        {unfolded && (
          <>
            <Pressable
              accessibilityLabel="收起"
              style={StyleSheet.absoluteFill}
              onPressIn={() => this.fold()}
            />
            <View
              style={[
                styles.panel,
                side === 'left' ? styles.onLeft : styles.onRight,
                { height, top: panelTop(y, height, this.lowest()), backgroundColor: color.colorBgWhite },
              ]}
            >
              {this.offered().map(this.renderEntry)}
            </View>
          </>
        )}
        <View
          ref={this.pill}
          accessibilityLabel="快捷入口"
          role="button"
          style={[
            styles.pill,
            x === undefined && styles.moving,
            {
              left,
              top: y,
              width: x === undefined ? PILL.width : PILL.height,
              backgroundColor: color.colorBgWhite,
            },
            { justifyContent: side === 'right' || x !== undefined ? 'flex-start' : 'flex-end' },
            (unfolded || hide) && { display: 'none' },
          ]}
        >
          <Image source={this.Images.shortcut_entry.source} style={styles.mark} />
        </View>
      </>
    );
  }
}

const shadow = { boxShadow: '0 1px 6px rgba(0,0,0,0.28)' } as any;

const styles = StyleSheet.create({
  pill: {
    position: 'absolute',
    height: PILL.height,
    borderRadius: 25,
    flexDirection: 'row',
    alignItems: 'center',
    touchAction: 'none',
    ...shadow,
  } as any,
  moving: { transitionProperty: 'left, top, width', transitionDuration: '150ms' } as any,
  mark: { width: 25, height: 25, marginHorizontal: 12.5 },
  panel: {
    position: 'absolute',
    width: PANEL_WIDTH - 50,
    borderRadius: 10,
    overflow: 'hidden',
    ...shadow,
  } as any,
  onLeft: { left: -10, paddingLeft: 10 },
  onRight: { right: -10, paddingRight: 10 },
  entry: { flex: 1, marginHorizontal: 12, flexDirection: 'row', alignItems: 'center' },
  icon: { width: 25, height: 25, marginRight: 10 },
});
