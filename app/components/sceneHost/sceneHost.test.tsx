/*
 * Draws the scene host into a real document and checks which pages are built, updated, hidden and
 * removed as the router's actions change the stack. `draw` makes a router, hands it to `SceneHost`
 * and returns it; a test then moves through `actions` and reads the elements under `place` and the
 * entries that its pages push to `log`. React may draw later than the call that asks for it, so
 * results that depend on drawing are mostly waited for. Each test starts with an empty `log` and a
 * root of its own.
 */
import { lateView } from '@app/services/lateView';
import { host } from '@app/services/native/host';
import { createSceneRouter } from '@app/services/sceneRouter';
import type { RouteState, SceneDefinition } from '@app/services/sceneRouter/types';
import { color, showNight } from '@app/services/theme';
import { phoneControls } from '@phone/controls';
import { Component, type ReactNode } from 'react';
import { createRoot, type Root } from 'react-dom/client';
import { Text, View } from 'react-native';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cdp } from 'vitest/browser';
import { CoverWatch } from '../kit/coverage';
import { Overlay } from '../kit/overlay';
import { SceneHost, type SceneHostProps } from '.';

/**
 * Pages look this variable up at every call. A test can therefore put a new array here, and
 * entries of pages that were built earlier go into the new one.
 */
let log: string[] = [];
let root: Root;
let place: HTMLElement;

/** A page that tells what happens to it. */
const page = (name: string, children?: ReactNode) =>
  class extends Component<any> {
    /**
     * Building and mounting are logged apart, because within one draw React builds the new pages
     * before it unmounts the old ones.
     */
    constructor(props: any) {
      super(props);
      log.push(`new ${name}`);
    }
    componentDidMount() {
      log.push(`mount ${name}`);
    }
    /**
     * With this entry an expected list without `update` proves that a page was not drawn again.
     */
    componentDidUpdate() {
      log.push(`update ${name}`);
    }
    componentWillUnmount() {
      log.push(`unmount ${name}`);
    }
    render() {
      return (
        <View style={{ flex: 1 }}>
          <Text>{`${name} ${this.props.text ?? ''}`}</Text>
          {children}
        </View>
      );
    }
  };

/**
 * Its code loads well and the failure comes only while drawing, unlike a loader that rejects.
 */
const Broken = () => {
  throw new Error('broken');
};

/**
 * The class is made here and not inside `component`, so that every call of the loader gives the
 * same type. For another type React would build the page anew.
 */
const scene = (key: string, children?: ReactNode) => {
  const Page = page(key, children);
  return { key, component: async () => Page, moduleName: 'x' };
};
/**
 * The body is made tall so that it can be scrolled: a lost scroll position then betrays a reload.
 */
const frame = <iframe title="web" srcDoc="<body style='height:3000px'>page</body>" />;

function draw(scenes: SceneDefinition[], props?: Partial<SceneHostProps>) {
  const router = createSceneRouter(scenes);
  root.render(<SceneHost router={router} {...props} />);
  return router;
}
/**
 * A hidden element does not count, though it is in the document; `visibilityProperty` extends this
 * to `visibility: hidden`. Part of a text is enough, as a page without `text` shows its name and a
 * space.
 */
const seen = (text: string) => {
  const elements = [...place.querySelectorAll<HTMLElement>('[dir="auto"]')];
  return elements.some(
    (each) => each.textContent?.includes(text) && each.checkVisibility({ visibilityProperty: true }),
  );
};
/**
 * Takes the last match, because the scene on top comes after the others in the document. The whole
 * text must match, and without a match this throws.
 */
function tap(text: string) {
  const labels = [...place.querySelectorAll<HTMLElement>('[dir="auto"]')];
  labels.findLast((each) => each.textContent === text)!.click();
}
const sees = (text: string) => vi.waitFor(() => expect(seen(text)).toBe(true));

// The element fills the window, so the coordinates of touches and of `elementFromPoint` count from
// its own left edge, too.
beforeEach(() => {
  log = [];
  place = document.body.appendChild(document.createElement('div'));
  place.style.cssText = 'position:fixed;inset:0;display:flex';
  root = createRoot(place);
});
afterEach(() => {
  root.unmount();
  place.remove();
});

const tabs: SceneDefinition = { key: 'tabs', type: 'reset', tabs: [scene('work'), scene('mail')] };

test('the scene that is prepared is drawn unseen, and opening it draws nothing anew', async () => {
  const router = createSceneRouter([scene('advert'), { ...scene('login'), type: 'reset' }]);
  router.actions.prepare('login');
  root.render(<SceneHost router={router} />);
  await vi.waitFor(() => expect(log).toEqual(expect.arrayContaining(['mount advert', 'mount login'])));
  // `firstStage` puts the prepared scene before the stack, hence `login` comes first here although
  // `advert` is on top.
  const layers = [...place.querySelectorAll<HTMLElement>('[data-scene]')];
  expect(layers.map((layer) => [layer.textContent, layer.ariaHidden, layer.inert])).toEqual([
    ['login ', 'true', true],
    ['advert ', null, false],
  ]);
  log = [];
  router.actions.login({ vcData: undefined });
  await vi.waitFor(() => expect(log).toEqual(['unmount advert']));
  // These are the layers found before the move: the prepared element itself has become the visible
  // one.
  expect([layers[0].ariaHidden, layers[0].inert]).toEqual([null, false]);
});

test('a page below stays as it is, and its web page does not load again', async () => {
  const { actions } = draw([scene('web', frame), scene('list'), scene('detail')]);
  await sees('web');
  const web = place.querySelector('iframe')!;
  await vi.waitFor(() => expect(web.contentDocument?.body.textContent).toBe('page'));
  await vi.waitFor(() => expect(web.contentDocument?.readyState).toBe('complete'));
  let loads = 0;
  // Set only after the first load is complete, so that `loads` counts nothing but reloads.
  web.onload = () => loads++;
  web.contentWindow!.scrollTo(0, 400);

  actions.list({ text: 'one' });
  await sees('list one');
  // Changes only the top of the stack, which `nextStage` treats as a swap; `web` stays in the list
  // of drawn scenes.
  actions.replace('detail');
  await sees('detail');
  actions.pop({ text: 'again' });
  await sees('web again');
  await vi.waitFor(() => expect(log.slice(-1)).toEqual(['unmount detail']));
  expect([loads, web.contentWindow!.scrollY]).toEqual([0, 400]);
  // The single update comes from the new `text` that `pop` hands over. Being covered and uncovered
  // adds none.
  expect(log.filter((entry) => entry.includes('web'))).toEqual(['new web', 'mount web', 'update web']);
});

test('night falls on each scene that follows it, with what it has opened, and nothing is drawn for it', async () => {
  const ground = { backgroundColor: color.container };
  const sheet = (
    <Overlay open animation="none" onBack={() => {}}>
      <View testID="ground" style={ground} />
    </Overlay>
  );
  const { actions } = draw([
    scene('flowDetail', sheet),
    scene('meeting', <View testID="ground" style={ground} />),
    scene('eipCollection', <View testID="ground" style={ground} />),
  ]);
  await sees('flowDetail');
  actions.meeting();
  await sees('meeting');
  actions.eipCollection();
  await sees('eipCollection');
  const grounds = () =>
    [...document.querySelectorAll('[data-testid=ground]')].map((at) => getComputedStyle(at).backgroundColor);
  const [light, dark] = ['rgb(255, 255, 255)', 'rgb(28, 28, 30)'];
  expect(grounds()).toEqual([light, light, light]);
  await vi.waitFor(() => expect(place.querySelectorAll('[data-shield]')).toHaveLength(2));
  log = [];
  // The colours are read without waiting. `meeting`, which comes first, stays light;
  // `eipCollection` and the sheet of `flowDetail` turn dark.
  showNight(true);
  // Pages in the order of the stack, then the sheet.
  expect(grounds()).toEqual([light, dark, dark]);
  showNight(false);
  expect([grounds(), log]).toEqual([[light, light, light], []]);
});

test('old tabs are gone before new ones mount; a tab mounts when it is first shown', async () => {
  const { actions } = draw([tabs, { ...scene('login'), type: 'reset' }]);
  await sees('work');
  expect(log).toEqual(['new work', 'mount work']);
  log = [];
  actions.tabs();
  actions.mail();
  await sees('mail');
  await vi.waitFor(() => expect(log).toContain('mount mail'));
  // React builds both new tabs first; then, in one commit, it unmounts the old page before it
  // mounts them. `work` is built again because `tabs` shows it before `mail` takes over.
  expect(log).toEqual(['new work', 'new mail', 'unmount work', 'mount work', 'mount mail']);
  expect(seen('work')).toBe(false);
});

test('a page hears when another covers it, and when it is uncovered', async () => {
  const watch = (name: string) => (
    <CoverWatch onChange={(isCovered) => log.push(`${name} ${isCovered ? 'covered' : 'uncovered'}`)} />
  );
  const inTabs: SceneDefinition = {
    key: 'tabs',
    type: 'reset',
    tabs: [scene('work', watch('work')), scene('mail')],
  };
  const { actions } = draw([inTabs, scene('scan', watch('scan')), scene('crop')]);
  await sees('work');
  // The ending `covered` also fits `uncovered`, so both kinds are kept while entries such as
  // `mount scan` drop out.
  const told = () => log.filter((entry) => entry.endsWith('covered')).join();
  // Each row goes on from the stack that the row before has left. A page that is being popped
  // counts as covered, and the one below hears first.
  for (const [move, expected] of [
    [actions.scan, 'work covered'],
    [actions.crop, 'scan covered'],
    [actions.pop, 'scan uncovered'],
    [actions.pop, 'work uncovered,scan covered'],
    [actions.mail, 'work covered'],
  ] as const) {
    log = [];
    move();
    await vi.waitFor(() => expect(told()).toBe(expected));
  }
});

test('a page that is seen again on another day is drawn anew: it may say what was today', async () => {
  const { actions } = draw([scene('list'), scene('detail')]);
  await sees('list');
  actions.detail();
  await vi.waitFor(() => expect(log).toContain('mount detail'));
  log = [];
  // Moves the date on by one day, 86,400,000 ms. Only `Date` is faked, since the waiting below
  // needs timers that run.
  vi.useFakeTimers({ now: Date.now() + 86_400_000, toFake: ['Date'] });
  phoneControls.setAppState('background');
  phoneControls.setAppState('active');
  await vi.waitFor(() => expect(log).toEqual(['update detail']));
  actions.pop();
  // `list` was covered when the app came back, so its update comes only once it is shown again.
  await vi.waitFor(() => expect(log).toEqual(['update detail', 'update list', 'unmount detail']));
  vi.useRealTimers();
});

test('the hook hears of a move when it begins and when the scenes stand still', async () => {
  const heard: string[] = [];
  const onStateChange = (previous: RouteState, next: RouteState) =>
    heard.push(`${previous.index}${previous.isTransitioning} ${next.index}${next.isTransitioning}`);
  const { actions } = draw([tabs, scene('list')], { onStateChange });
  await sees('work');
  actions.list();
  await vi.waitFor(() => expect(heard).toEqual(['0false 1true', '1true 1false']));
  actions.popTo('_mail');
  // Three reports come during the call itself. `splice` also empties the list, so the next check
  // sees only the one that ends the move.
  expect(heard.splice(0)).toHaveLength(3);
  await vi.waitFor(() => expect(heard).toEqual(['0true 0false']));
  expect(place.querySelectorAll('[data-scene]')).toHaveLength(1);
});

test('a second tap on the way back does not reach the page below', async () => {
  const { actions } = draw([scene('first'), scene('second')]);
  actions.second();
  await vi.waitFor(() => expect([seen('second'), seen('first')]).toEqual([true, false]));
  const touched = () => document.elementFromPoint(1, 300)?.textContent;
  actions.pop();
  await sees('first');
  // Both scenes are visible on the way, yet the element at the left edge has no text: a tap there
  // does not land on the label of `first`.
  expect([seen('second'), touched()]).toEqual([true, '']);
  await vi.waitFor(() => expect(touched()).toContain('first'));
});

test('a page that cannot be fetched or drawn says so, and the app goes on', async () => {
  let online = false;
  const Page = page('far');
  // The loader looks at `online` at each call, so the same scene can fail first and succeed when
  // it is tried again.
  const far = { key: 'far', component: async () => (online ? Page : Promise.reject(new Error('offline'))) };
  // The failures here are intended, so their reports are silenced until the end of the test.
  const report = globalThis.reportError;
  globalThis.reportError = () => {};
  // A page that is there, with a view in it that is not.
  const Late = lateView(far.component, () => null);
  const { actions } = draw([
    scene('list'),
    far,
    { key: 'late', component: async () => () => <Late /> },
    { key: 'broken', component: async () => Broken },
  ]);
  await sees('list');
  for (const key of ['late', 'far']) {
    // The round before has ended online, and the next scene has to fail first, too.
    online = false;
    actions[key]();
    await sees('页面加载失败');
    online = true;
    tap('重试');
    await sees('far');
    phoneControls.pressBack();
    await sees('list');
  }
  // The page below has drawn clock and battery white.
  host.StatusBar.setBarStyle('light-content');
  actions.broken();
  await sees('页面出错了');
  expect(host.StatusBar.state.barStyle).toBe('dark-content');
  tap('返回');
  await sees('list');
  globalThis.reportError = report;
});

async function swipe(from: number, to: number) {
  const target = place.querySelector('[data-scene]:last-child [dir="auto"]')!;
  const send = (type: string, clientX: number) => {
    const touch = new Touch({ identifier: 1, target, clientX, clientY: 300 });
    const touches = type === 'touchend' ? [] : [touch];
    target.dispatchEvent(
      new TouchEvent(type, { touches, changedTouches: [touch], bubbles: true, cancelable: true }),
    );
  };
  send('touchstart', from);
  for (let step = 1; step <= 5; step++) {
    send('touchmove', from + ((to - from) * step) / 5);
    // The pause gives the touches different times, from which the speed is worked out. From 5 to
    // 300 each step is 59 points in some 30 ms, about 2 per millisecond and far above `FLICK`.
    await new Promise((resolve) => setTimeout(resolve, 30));
  }
  send('touchend', to);
}

test('a swipe from the left edge is the back key, unless the scene turns it off', async () => {
  // Returning true claims the back key, so the scene stays although the swipe was long enough.
  const asks = vi.fn(() => true);
  const form = { ...scene('form'), panHandlers: null };
  const { actions } = draw([scene('list'), scene('detail'), form]);
  await sees('list');
  actions.detail();
  await vi.waitFor(() => expect(actions.state.isTransitioning).toBe(false));
  const asking = host.BackHandler.addEventListener('hardwareBackPress', asks);
  // Starts 100 points from the edge, beyond `EDGE` (24). The next one starts at 5 but covers only
  // 7 points, less than `SLOP` (8), so neither begins a swipe.
  await swipe(100, 300);
  await swipe(5, 12);
  expect(asks).not.toHaveBeenCalled();
  await swipe(5, 300);
  expect([asks.mock.calls.length, actions.currentScene]).toEqual([1, 'detail']);
  asking.remove();
  await expect
    .poll(() => place.querySelector('[data-scene]:last-child')!.getBoundingClientRect().left)
    .toBe(0);
  // Until it stands still the scene takes no other swipe.
  await expect.poll(() => swipe(5, 300).then(() => actions.currentScene)).toBe('list');
  await vi.waitFor(() => expect(actions.state.isTransitioning).toBe(false));
  actions.form();
  await vi.waitFor(() => expect(actions.state.isTransitioning).toBe(false));
  await swipe(5, 300);
  expect(actions.currentScene).toBe('form');
});

test('a new page takes the focus at its title; the page below goes on where it was left', async () => {
  const row = <Text role="button">{'row'}</Text>;
  const title = (text: string) => <Text role="heading">{text}</Text>;
  const { actions } = draw([
    scene('list', row),
    scene('detail', title('详情')),
    scene('form', <input autoFocus />),
  ]);
  await sees('list');
  // An input has no text content, so its tag name stands for it.
  const focused = () => document.activeElement?.textContent || document.activeElement?.tagName;
  place.querySelector<HTMLElement>('[role="button"]')!.focus();
  for (const [move, expected] of [
    [actions.detail, '详情'],
    [actions.form, 'INPUT'],
    [actions.pop, '详情'],
    [actions.pop, 'row'],
  ] as const) {
    move();
    await expect.poll(focused).toBe(expected);
    await expect.poll(() => actions.state.isTransitioning).toBe(false);
  }
});

/**
 * The setting belongs to the browser page and outlives a test; the empty value takes it back.
 */
const preferMotion = (value: '' | 'reduce') =>
  (cdp() as any).send('Emulation.setEmulatedMedia', {
    features: [{ name: 'prefers-reduced-motion', value }],
  });

test('where the phone moves less, a page fades in at its place', async () => {
  const { actions } = draw([scene('list'), scene('detail')]);
  await sees('list');
  await preferMotion('reduce');
  actions.detail();
  // Asks every 10 ms, because the fade lasts only 140 ms and could be missed.
  await expect.poll(() => actions.state.isTransitioning, { interval: 10 }).toBe(true);
  // Collects the left edge of each scene frame by frame; a slide would leave values other than 0.
  const lefts = new Set<number>();
  while (actions.state.isTransitioning) {
    for (const each of place.querySelectorAll('[data-scene]')) lefts.add(each.getBoundingClientRect().left);
    await new Promise(requestAnimationFrame);
  }
  await preferMotion('');
  expect([...lefts]).toEqual([0]);
});

test('fifty pages later nothing is left behind', async () => {
  const { actions } = draw([scene('list'), scene('detail')]);
  await sees('list');
  const before = document.querySelectorAll('*').length;
  // Nothing is waited for in the loop, so moves begin while earlier ones have not ended.
  for (let count = 0; count < 50; count++) {
    actions.detail();
    actions.pop();
  }
  actions.detail();
  await sees('detail');
  actions.pop();
  await vi.waitFor(() => expect(document.querySelectorAll('*')).toHaveLength(before));
});

test('a move that begins as the one before it ends comes to its end, too', async () => {
  const { actions } = draw([scene('start'), scene('list'), scene('detail')]);
  await sees('start');
  actions.list();
  await sees('list');
  await vi.waitFor(() => expect(actions.state.isTransitioning).toBe(false));
  actions.detail();
  await vi.waitFor(() => expect(document.getAnimations().length).toBe(2));
  await Promise.all(document.getAnimations().map((animation) => animation.finished));
  // Lets the promise callbacks that follow the end of the animations run, without giving way to
  // timers or a new frame. The pop thus falls right where the first move ends.
  for (let step = 0; step < 10; step++) await null;
  actions.pop();
  await vi.waitFor(() => expect(actions.state.isTransitioning).toBe(false));
  expect(log.slice(-1)).toEqual(['unmount detail']);
});
