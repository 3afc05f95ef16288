import type { Subscription } from '@app/services/events';
import { host } from '@app/services/native/host';
import { leafOf, topRoute } from '@app/services/sceneRouter';
import type { RouteListener, RouteNode, SceneRouter } from '@app/services/sceneRouter/types';
import { rest } from '@app/services/tools/rest';
import { Component, createRef, type ReactNode } from 'react';
import { startInteraction } from '../kit/afterInteractions';
import { focusAgain, focusOn, takesText } from '../kit/focus';
import { appear, fadeOut, type Motion, place, slide, unplace } from './motion';
import { loadedPage, loadPage } from './pages';
import { SceneLayer } from './SceneLayer';
import { firstStage, type Move, nextStage, type ScenePair, type Stage } from './stage';
import { watchSwipeBack } from './swipeBack';

export { preloadScenes } from './pages';

/** A page whose code takes longer than this slides in with a spinner. */
const PATIENCE = 300;

export interface SceneHostProps {
  router: SceneRouter;
  /** Drawn below the tabs; a tab hides it by its parameter `hideTabBar`. */
  renderTabBar?: (container: RouteNode) => ReactNode;
  /** Called when a move begins and when it has ended. */
  onStateChange?: RouteListener;
  /** Asked for the back key after the pages and the components around this one; true: handled. */
  onBack?: () => boolean;
  /** How the host itself closes a scene whose page is broken. */
  onClose?: () => void;
}

interface HostState {
  stage: Stage;
  /** The code of the next scene is being fetched. */
  waiting: boolean;
}

/**
 * A dialog that closes while a page is on its way out of sight or back can leave that page deaf to taps in Chromium:
 * the end of `inert` reaches it only with a change to the style of its own element.
 */
function wake({ style }: HTMLElement) {
  style.outlineOffset = style.outlineOffset === '1px' ? '2px' : '1px';
}

const isBlank = (scene: HTMLElement) => !scene.textContent && !scene.querySelector('img, svg');

/** Draws the scenes of a router. */
export class SceneHost extends Component<SceneHostProps, HostState> {
  private element = createRef<HTMLDivElement>();
  /** The stack as it was drawn last. */
  private shown = this.props.router.actions.state.routes;
  private moves = 0;
  private motion?: Motion;
  private swipe?: Move;
  /** How far a swipe had come when it was let go. */
  private swiped = 0;
  /** What had the focus in a scene when it was left, and whether a ring showed that. */
  private left = new WeakMap<Element, [HTMLElement, hadRing: boolean]>();
  private cleanUp: Array<() => void> = [];
  // Taken before any page mounts, so that the pages' own handlers are asked first.
  private backKey: Subscription = host.BackHandler.addEventListener('hardwareBackPress', () => this.back());

  state: HostState = { stage: firstStage(this.props.router.actions.state), waiting: false };

  componentDidMount() {
    const { router } = this.props;
    this.cleanUp = [
      () => this.backKey.remove(),
      router.subscribe(this.onRoutes),
      watchSwipeBack(this.element.current!, {
        begin: this.beginSwipe,
        move: (part) => this.withPair(this.swipe, (upper, lower) => place(upper, lower, 1 - part)),
        end: this.endSwipe,
      }),
    ];
    if (router.actions.state.routes !== this.shown) this.begin();
  }

  /** The picture of the launch advert, the sign-in or the lock, which are gone when the next scene mounts. */
  getSnapshotBeforeUpdate(_: SceneHostProps, previous: HostState) {
    const { move } = this.state.stage;
    const before = this.shown[this.shown.length - 1];
    const isSwap = move?.kind === 'swap' && move !== previous.stage.move;
    const picture = isSwap && !before.routes && this.sceneElement(before.key);
    // A web page in it would load again, a video stand still.
    return picture && !picture.querySelector('iframe, video, canvas') ? picture : null;
  }

  componentDidUpdate(_: SceneHostProps, previous: HostState, picture: HTMLElement | null) {
    const { stack, move } = this.state.stage;
    this.shown = stack;
    if (move && move !== previous.stage.move) this.perform(move, picture);
  }

  componentWillUnmount() {
    this.moves += 1;
    this.motion?.stop();
    for (const undo of this.cleanUp) undo();
  }

  private onRoutes: RouteListener = (previous, next) => {
    if (previous.isTransitioning === next.isTransitioning) return this.refresh();
    if (next.isTransitioning) this.begin();
    this.props.onStateChange?.(previous, next);
  };

  /** Fetches the page of the scene on top, then shows the new stack. */
  private begin() {
    const { router } = this.props;
    const number = ++this.moves;
    // Something else came while a finger held the scene.
    this.withPair(this.swipe, unplace);
    this.swipe = undefined;
    const leaf = leafOf(topRoute(router.actions.state));
    const scene = router.sceneOf(leaf.routeName);
    // A page that closes below the one in sight does not disturb who writes there.
    if (leaf.key !== leafOf(this.shown[this.shown.length - 1]).key) this.dropFocus();
    const show = () => {
      if (number !== this.moves) return;
      this.setState(() => ({ stage: nextStage(this.shown, router.actions.state.routes), waiting: false }));
    };
    if (!scene || 'tabs' in scene || loadedPage(scene.component)) return show();
    this.setState({ waiting: true });
    Promise.race([loadPage(scene.component).catch(() => {}), rest(PATIENCE)]).then(show);
  }

  /** Hands new parameters to the scenes that are drawn. */
  private refresh() {
    const routes = new Map(this.props.router.actions.state.routes.map((route) => [route.key, route]));
    const latest = (route: RouteNode) => routes.get(route.key) ?? route;
    this.setState(({ stage }) => ({
      stage: { ...stage, stack: stage.stack.map(latest), drawn: stage.drawn.map(latest) },
    }));
  }

  private perform(move: Move, picture: HTMLElement | null) {
    this.motion?.stop();
    this.motion = undefined;
    if (move.kind === 'swipe') return;
    if (move.kind === 'still') return this.settle(move);
    if (move.kind === 'swap') {
      // The launch page when there is no advert: the start picture lay over it.
      if (picture && isBlank(picture)) return this.settle(move);
      if (picture) return this.run(move, fadeOut(picture, this.element.current!));
      const scene = this.sceneElement(this.shown[this.shown.length - 1].key);
      return this.run(move, scene && appear(scene));
    }
    const from = move.kind === 'push' ? 0 : 1 - this.swiped;
    this.swiped = 0;
    this.withPair(move, (upper, lower) => {
      this.run(move, slide(upper, lower, from, move.kind === 'push' ? 1 : 0));
      unplace(upper, lower);
    });
  }

  private run(move: Move, motion: Motion | undefined) {
    if (!motion) return this.settle(move);
    const endInteraction = startInteraction();
    this.motion = motion;
    motion.done.then(() => {
      endInteraction();
      if (this.motion === motion) this.settle(move);
    });
  }

  /** Takes away what has left and tells the router that the scenes stand still. */
  private settle(move: Move) {
    const { moves: number, motion } = this;
    this.setState(
      ({ stage }) => (stage.move === move ? { stage: { stack: stage.stack, drawn: stage.stack } } : null),
      () => {
        motion?.stop();
        // The next move may have begun meanwhile, whose end nobody would hear of.
        if (this.motion === motion) this.motion = undefined;
        if (number !== this.moves || move.kind === 'swipe') return;
        this.takeFocus();
        this.props.router.finishMove();
      },
    );
  }

  private dropFocus() {
    const focused = document.activeElement;
    if (!(focused instanceof HTMLElement) || !this.element.current?.contains(focused)) return;
    const scene = focused.closest('[data-scene]');
    // A field would bring up the keyboard when the user comes back.
    if (scene && !takesText(focused)) this.left.set(scene, [focused, focused.matches(':focus-visible')]);
    focused.blur();
  }

  /** Keys and screen readers go on in the scene on top: where they left it, or at its title. */
  private takeFocus() {
    const scene = this.sceneElement(this.shown[this.shown.length - 1].key);
    if (!scene) return;
    wake(scene);
    if (scene.contains(document.activeElement)) return;
    const isSeen = (element: HTMLElement) => getComputedStyle(element).visibility === 'visible';
    const [former, hadRing] = this.left.get(scene) ?? [];
    if (former?.isConnected && isSeen(former)) focusAgain(former, hadRing);
    else focusOn([...scene.querySelectorAll<HTMLElement>('h1')].find(isSeen) ?? scene);
  }

  private sceneElement(key: string) {
    return this.element.current?.querySelector<HTMLElement>(`:scope > [data-scene="${key}"]`) ?? undefined;
  }

  private withPair(move: Move | undefined, use: (upper: HTMLElement, lower: HTMLElement) => void) {
    if (!move || !('upper' in move)) return;
    const upper = this.sceneElement(move.upper);
    const lower = this.sceneElement(move.lower);
    if (upper && lower) use(upper, lower);
  }

  private beginSwipe = () => {
    const { stage, waiting } = this.state;
    const [lower, upper] = stage.stack.slice(-2);
    if (waiting || stage.move || !upper) return false;
    const scene = this.props.router.sceneOf(upper.routeName);
    if (!scene || 'tabs' in scene || scene.panHandlers === null) return false;
    this.swipe = { kind: 'swipe', upper: upper.key, lower: lower.key };
    this.setState({ stage: { ...stage, move: this.swipe } });
    return true;
  };

  private endSwipe = (back: boolean, part: number) => {
    const move = this.swipe;
    if (!move) return;
    this.swipe = undefined;
    this.swiped = part;
    const number = this.moves;
    // As on a phone: a page that asks before it is left, asks here, too.
    if (back) host.BackHandler.press();
    if (number !== this.moves) return;
    // The scene stays: it goes back to its place.
    this.swiped = 0;
    this.withPair(move, (upper, lower) => {
      this.run(move, slide(upper, lower, 1 - part, 1));
      unplace(upper, lower);
    });
  };

  private close = () => {
    const { router, onClose = () => router.actions.pop() } = this.props;
    onClose();
  };

  private back = () => {
    const { actions } = this.props.router;
    if (this.props.onBack) return this.props.onBack();
    const canClose = actions.state.index > 0;
    actions.pop();
    return canClose;
  };

  render() {
    const { stage, waiting } = this.state;
    const { router, renderTabBar } = this.props;
    const top = stage.stack[stage.stack.length - 1].key;
    const { upper, lower } = (stage.move ?? {}) as Partial<ScenePair>;
    // A second tap on the way back must not reach the page that comes into sight.
    const isLeaving = upper !== undefined && upper !== top;
    return (
      <div
        ref={this.element}
        style={{
          position: 'relative',
          flex: 1,
          alignSelf: 'stretch',
          overflow: 'hidden',
          isolation: 'isolate',
        }}
      >
        {stage.drawn.map((route, at) => (
          <SceneLayer
            key={route.key}
            router={router}
            route={route}
            visible={[top, upper, lower].includes(route.key) || !stage.stack.includes(route)}
            blocked={waiting || isLeaving || route.key !== top}
            covered={route.key !== top}
            inert={!stage.move && !stage.stack.includes(route)}
            raised={route.key === upper}
            onBack={at > 0 ? this.close : undefined}
            renderTabBar={route.routes && renderTabBar}
          />
        ))}
      </div>
    );
  }
}
