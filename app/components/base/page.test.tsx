import { BackKey } from '@app/components/kit/backKey';
import { Covered } from '@app/components/kit/coverage';
import { infoToast, loadingToast } from '@app/components/kit/toast';
import { SceneHost } from '@app/components/sceneHost';
import { apiTableIndex } from '@app/services/api';
import { installServices } from '@app/services/compose';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { SceneDefinition } from '@app/services/sceneRouter/types';
import { appStrings } from '@app/services/strings';
import { appStyles, ColorData } from '@app/services/theme';
import { installToast } from '@app/services/toast';
import { phoneControls } from '@phone/controls';
import { show } from '@tests/kit/show';
import { sees } from '@tests/user';
import { type ReactNode, useEffect } from 'react';
import { Text, TextInput, View } from 'react-native';
import { beforeEach, expect, test, vi } from 'vitest';
import { page } from 'vitest/browser';
import { BasePage, daily, tracked } from '.';
import { pageStyles } from './pageStyles';
import { WaterMark, waterMarkRows, waterMarkText } from './WaterMark';

let shown: TestPage;
/** The real pages of these keys draw themselves. */
const openTest = (key: string, params: object) => shown.router.jumpToPage(key, params);

class TestPage extends BasePage<'bookMeeting', { draw?: (page: any) => ReactNode }> {
  componentDidMount() {
    shown = this;
  }
  render() {
    return (
      <View style={{ flex: 1 }}>
        {this.props.draw?.(this) ?? this.renderNavBar({ title: this.props.title })}
        <Text>内容</Text>
        {this.renderLoading()}
        {this.renderTips()}
      </View>
    );
  }
}

const scene = (key: string, moduleName?: string): SceneDefinition => ({
  key,
  component: async () => TestPage,
  moduleName,
  title: key,
});

beforeEach(async () => {
  installToast({ show: infoToast, showLoading: loadingToast });
  const router = createSceneRouter(
    ['start', 'meeting', 'workPassCard'].map((key) => scene(key, 'bookMeeting')),
  );
  installServices(router.actions, 800);
  await show(<SceneHost key={Math.random()} router={router} />);
  await sees('start');
});

test.each([
  ['bookMeeting', 'BookMeeting', 'BookMeetingApi'],
  ['crm', '', 'CrmApi'],
  ['common', '', 'CommonApi'],
  ['covidManagement', 'Ballot', 'CovidManagementApi'],
  ['login', 'Login', 'Login'],
  ['gesture', '', 'Login'],
  [undefined, '', 'Login'],
])('module %s selects its texts and addresses', (moduleName, texts, table) => {
  const { strings, apis, styles } = new BasePage<any>({ moduleName });
  expect(strings).toBe(texts ? (appStrings() as any)[texts] : appStrings());
  expect(apis).toMatchObject({ ...(apiTableIndex as any)[table], getYearHolidays: expect.any(String) });
  expect(styles).toBe(appStyles);
  expect(new BasePage({ name: '_addressBookHome' }).styles).toBe(pageStyles._addressBookHomeStyle);
});

test('the bar sets the status bar, and its arrow goes back', async () => {
  const refreshCard = vi.fn();
  const listener = eventBus.addListener('refreshCard', refreshCard);
  shown.router.jumpToPage('workPassCard');
  await sees('workPassCard');
  expect(host.StatusBar.state).toMatchObject({
    translucent: true,
    hidden: false,
    backgroundColor: ColorData.DAYDATA.container,
  });
  await page.getByLabelText('返回').last().click();
  await sees('start');
  expect(refreshCard).toHaveBeenCalledTimes(1);
  listener.remove();
});

test('a page that was left closes and opens no other, however late it hears of its request', async () => {
  shown.router.jumpToPage('meeting');
  await sees('meeting');
  shown.router.jumpToPage('workPassCard');
  await sees('workPassCard');
  const left = shown;
  left.router.jumpPop();
  left.router.jumpPop();
  left.router.jumpPopTo('start');
  left.router.replace('start' as string);
  expect(left.router.jumpToPage('start' as string)).toBe(false);
  expect(globals.myActions.currentScene).toBe('meeting');
  await expect.element(page.getByText('workPassCard')).not.toBeInTheDocument();
  left.router.jumpPop();
  expect(globals.myActions.currentScene).toBe('meeting');
});

test('a page below closes itself and opens nothing; what lies above it stays', async () => {
  const stack = () => globals.myActions.state.routes.map(({ routeName }) => routeName);
  shown.router.jumpToPage('meeting');
  await sees('meeting');
  const sent = shown;
  openTest('workPassCard', { draw: () => <TextInput defaultValue="半句话" /> });
  await page.getByRole('textbox').click();
  expect(sent.router.jumpToPage('start' as string)).toBe(false);
  expect(stack()).toEqual(['start', 'meeting', 'workPassCard']);
  sent.router.replace('start' as string);
  expect(stack()).toEqual(['start', 'workPassCard']);
  await expect.element(page.getByText('meeting')).not.toBeInTheDocument();
  // Nor is somebody disturbed who writes there.
  await expect.element(page.getByRole('textbox')).toHaveFocus();
  shown.router.jumpPop();
  expect(stack()).toEqual(['start']);
});

test('a page about today begins anew on another day, once it is seen again', async () => {
  const mounted = vi.fn();
  const Page = daily(() => {
    useEffect(() => void mounted(), []);
    return null;
  });
  const drawn = (isCovered: boolean) => (
    <Covered value={isCovered}>
      <Page />
    </Covered>
  );
  const comesBack = () => {
    phoneControls.setAppState('background');
    phoneControls.setAppState('active');
  };
  await show(drawn(false));
  comesBack();
  vi.useFakeTimers({ now: Date.now() + 86_400_000, toFake: ['Date'] });
  await show(drawn(true));
  comesBack();
  await new Promise((drawnAgain) => setTimeout(drawnAgain, 50));
  expect(mounted).toHaveBeenCalledTimes(1);
  await show(drawn(false));
  expect(mounted).toHaveBeenCalledTimes(2);
  vi.setSystemTime(Date.now() + 86_400_000);
  comesBack();
  await expect.poll(() => mounted.mock.calls.length).toBe(3);
  vi.useRealTimers();
  phoneControls.setAppState();
});

test('one thing to show: why it is not there, another try, and what is there stays', async () => {
  const answers = [
    { state: false, message: '会议室已停用' },
    { state: true, data: '大会议室' },
    { state: false },
    { state: true },
  ];
  const core = vi.spyOn(services.requestUtils, 'get').mockImplementation(({ success }) => {
    success?.({ code: 200, message: answers.shift() });
  });
  const room = (shown as any).loaded({ url: () => '/room', failText: '没有会议室' });
  shown.router.refresh({ draw: () => room.render((name: string) => <Text>{name}</Text>) });
  room.load();
  await sees('会议室已停用');
  await page.getByRole('button', { name: '刷新' }).click();
  await sees('大会议室');
  room.load();
  await sees('没有会议室');
  await sees('大会议室');
  await expect.element(page.getByRole('button', { name: '刷新' })).not.toBeInTheDocument();
  room.load();
  await sees('暂无内容');
  core.mockRestore();
});

test('an answer that the page cannot read ends its waiting like a failed one', async () => {
  const report = vi.spyOn(window, 'reportError').mockImplementation(() => {});
  const core = vi.spyOn(services.requestUtils, 'get').mockImplementation(({ success }) => {
    success?.({ code: 200, message: { state: true, data: null } });
  });
  const failed = vi.fn();
  (shown as any).fetch({ url: '/rooms', take: ({ rooms }: any) => rooms, failed });
  await expect.poll(() => failed.mock.calls.length).toBe(1);
  expect(report).toHaveBeenCalledTimes(1);
  core.mockRestore();
  report.mockRestore();
});

test('buttons of the bar: order, disabled ones, records', async () => {
  const pressed: string[] = [];
  const press = (name: string) => () => void pressed.push(name);
  const images = [{ source: { uri: '/images/add.png' }, onPress: press('image') }];
  const draw = (each: TestPage) =>
    each.renderNavBar({
      title: 'bar',
      leftButton: each.renderLeftButton({
        webView: true,
        title: '关闭',
        onPress: press('arrow'),
        leftTextOnPress: press('text'),
      }),
      rightButton: each.renderRightButton2({ title: '完成', images, disabled: true, onPress: press('done') }),
    });
  openTest('meeting', { draw });
  await sees('bar');
  await page.getByText('关闭').click();
  await page.getByLabelText('返回').last().click();
  await page.getByText('完成').click();
  expect(pressed).toEqual(['text', 'arrow']);

  shown.router.refresh({
    draw: (each: TestPage) =>
      each.renderNavBar({ leftButton: false, rightButton: { title: '全部确认', handler: press('record') } }),
  });
  await sees('全部确认');
  await expect.element(page.getByLabelText('返回').last()).toBeVisible();
  const button = page.getByText('全部确认').element().getBoundingClientRect();
  expect(Math.round(innerWidth - button.right)).toBe(8);
  await page.getByText('全部确认').click();
  expect(pressed).toEqual(['text', 'arrow', 'record']);

  // A picture has a name, and a text is as high as the bar for the finger.
  const rightButton = shown.renderRightButton({ title: '保存', images, onPress: press('save') });
  shown.router.refresh({ draw: (each: TestPage) => each.renderNavBar({ rightButton }) });
  await page.getByRole('button', { name: '新增' }).click();
  await page.getByRole('button', { name: '保存' }).click({ position: { x: 20, y: 2 } });
  expect(pressed.slice(3)).toEqual(['image', 'save']);
  expect(page.getByRole('button', { name: '保存' }).element().clientHeight).toBe(globals.navBarHeight);
});

test('a title is in the middle; a long one ends where the buttons begin', async () => {
  const barOf = (title: string) => (each: TestPage) =>
    each.renderNavBar({ title, rightButton: each.renderRightButton({ title: '全部标为已读' }) });
  shown.router.refresh({ draw: barOf('短题') });
  await sees('短题');
  const edges = (element: Element) => element.getBoundingClientRect();
  const short = edges(page.getByText('短题').element());
  expect(Math.abs(short.left + short.right - innerWidth)).toBeLessThan(2);
  shown.router.refresh({ draw: barOf('关于杭州望潮府二期地下车库防水工程的整改通知') });
  await sees('关于杭州望潮府二期地下车库防水工程的整改通知');
  const long = edges(page.getByText(/^关于/).element());
  const [back, read] = [page.getByLabelText('返回'), page.getByRole('button', { name: '全部标为已读' })];
  expect(long.left).toBeGreaterThanOrEqual(edges(back.element()).right);
  expect(long.right).toBeLessThanOrEqual(edges(read.element()).left);
});

test('the spinner goes at once, or a second later when it was not up yet', async () => {
  shown.loading!.show(true, '提交中');
  await sees('提交中');
  shown.loading!.hide();
  await expect.element(page.getByText('提交中')).not.toBeInTheDocument();
  const begun = performance.now();
  shown.loading!.hide();
  shown.loading!.show();
  await sees('加载中...');
  await expect.element(page.getByText('加载中...')).not.toBeInTheDocument();
  expect(performance.now() - begun).toBeGreaterThan(950);
});

test('a dialog has its buttons in order and closes with each', async () => {
  const confirmFun = vi.fn();
  shown.renderDialog({ title: '提示', content: '确认删除？', cancel: '取消', confirm: '确定', confirmFun });
  await sees('确认删除？');
  const labels = page.getByText(/^(取消|确定)$/).elements();
  expect(labels.map((label) => label.textContent)).toEqual(['取消', '确定']);
  await page.getByText('取消').click();
  await expect.element(page.getByText('确认删除？')).not.toBeInTheDocument();
  expect(confirmFun).not.toHaveBeenCalled();
});

test.each([
  ['确定', true],
  ['取消', false],
  [undefined, false],
])('a question is answered by %s', async (button, isYes) => {
  const answer = (shown as any).confirmed('确认删除?');
  await sees('确认删除?');
  if (button) await page.getByRole('button', { name: button }).click();
  else phoneControls.pressBack();
  expect(await answer).toBe(isYes);
  await expect.element(page.getByText('确认删除?')).not.toBeInTheDocument();
});

test('a page takes the back key while no other lies above it', async () => {
  const onPress = vi.fn();
  const drawsKey = () => <BackKey onPress={onPress} />;
  openTest('meeting', { draw: drawsKey });
  await expect.poll(() => shown.props.draw).toBe(drawsKey);
  shown.router.jumpToPage('workPassCard');
  await sees('workPassCard');
  phoneControls.pressBack();
  expect([globals.myActions.currentScene, onPress.mock.calls.length]).toEqual(['meeting', 0]);
  phoneControls.pressBack();
  expect([globals.myActions.currentScene, onPress.mock.calls.length]).toEqual(['meeting', 1]);
});

test('a tracked page is recorded once for each stay', async () => {
  const Page = tracked('我的标签', TestPage);
  const begun = vi.spyOn(host.Tracking, 'beginDuration');
  const ended = vi.spyOn(host.Tracking, 'endDuration');
  await show(<Page title="标签" />);
  await show(<Page title="我的标签" />);
  await sees('我的标签');
  expect([begun.mock.calls, ended.mock.calls]).toEqual([[['我的标签']], []]);
  await show(null);
  expect(ended.mock.calls).toEqual([[begun.mock.results[0].value]]);
});

test('the water mark names the user and the day, and covers the window', async () => {
  expect(waterMarkText('abc', new Date(2026, 2, 5))).toBe('ABC 2026/3/05');
  expect(waterMarkText(undefined)).toBe(WaterMark.defaultProps.text);
  const rows = waterMarkRows('x', 360, 640);
  expect([rows.length, rows[0].split('x').length - 1]).toEqual([11, 3]);

  // None is cut off, also in a window that is low.
  await page.viewport(360, 470);
  await show(<WaterMark text="工号" />);
  await sees(waterMarkRows('工号', 360, 800)[0]);
  const marks = page.getByText(/工号/).elements() as HTMLElement[];
  await page.viewport(360, 800);
  expect(marks.map((mark) => mark.offsetHeight)).toEqual(Array(12).fill(30));
});
