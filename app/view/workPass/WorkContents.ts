import { BasePage } from '@app/components/base';
import type { CardLists } from '@app/components/workbench/workCards';
import type { AppMenuCategory, AppMenuItem, StatusCallback } from '@app/services/appMenus';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { deepEqual } from 'fast-equals';
import { startTransition } from 'react';
import { getHomeAllMenu } from './cards/cardLists';
import { lastLook, type WorkLook } from './lastLook';
import {
  _getLabelNumber,
  _onFetchworkPassData,
  fetchAppData,
  usualGreeting,
  type WorkPassData,
} from './workData';

interface WorkPassParams {
  refresh?: StatusCallback;
  fun?: (apps: AppMenuItem[]) => void;
}

/** What decides the layout is absent until it is known; its place is kept. */
interface WorkPassState extends Pick<WorkPassData, 'greetData' | 'quickentry'>, Partial<WorkLook> {
  /** Menu categories without the recommended one. */
  appList: AppMenuCategory[];
  /** The work platform that they belong to. */
  platform: string;
  /** The banner has more than its stand-in to show. */
  isBannerDrawn: boolean;
  /** In speed mode the cards come only when the user asks for them. */
  showMoreData: boolean;
  /** The apps can be tapped: what lies below and above them follows. */
  isBegun: boolean;
  /** The page has its contents, or the user pulls it down: all apps above it are drawn. */
  isTopReady: boolean;
}

/** What the next start begins with. */
const layout = [
  'operationChart',
  'recommendApp',
  'standingMenu',
  'adData',
  'chosenData',
  'excludedData',
  'basementData',
] as const satisfies Array<keyof WorkLook>;

/** Milliseconds of calm between two full refreshes. */
const REFRESH_PAUSE = 2000;

/** What the page shows when the server has not answered. */
const noBanners = { operationChart: [], adData: [] };
const noCards = { chosenData: [], excludedData: [], basementData: {} };
const noMenus = { recommendApp: [], standingMenu: [], ...noCards };

/** What has not changed stays the same record, and is not drawn again. */
function withoutRepeats<T extends object>(next: T, before: Partial<T>): T {
  const keys = Object.keys(next) as Array<keyof T>;
  return Object.fromEntries(
    keys.map((key) => [key, deepEqual(next[key], before[key]) ? before[key] : next[key]]),
  ) as T;
}

/** What the work tab shows: begins with what the user saw last, and follows the servers. */
export abstract class WorkContents extends BasePage<'main', WorkPassParams, WorkPassState> {
  state: WorkPassState = {
    greetData: usualGreeting,
    quickentry: [],
    appList: [],
    platform: '',
    isBannerDrawn: false,
    showMoreData: false,
    isBegun: false,
    isTopReady: false,
    ...lastLook.get(),
  };

  private refreshed: { date: number; platform?: string } = { date: 0 };
  private menuLoads = { begun: 0, shown: 0 };

  componentDidUpdate(_: unknown, before: WorkPassState) {
    if (layout.every((part) => this.state[part] === before[part])) return;
    lastLook.keep(Object.fromEntries(layout.map((part) => [part, this.state[part]])));
  }

  protected setStandingMenu = (standingMenu: AppMenuItem[]) =>
    this.setState((state) => withoutRepeats({ standingMenu }, state));

  protected takeCards = ({ chosenData, excludedData }: CardLists) =>
    this.setState((state) => withoutRepeats({ chosenData, excludedData }, state));

  /** After a change of workbench, the apps of the former one may come last: they are not shown any more. */
  protected _onFetchWorkCardMenu = async () => {
    const load = ++this.menuLoads.begun;
    const isOvertaken = () => load < this.menuLoads.shown;
    // The phone's own list may be read after the server has answered.
    const asked = fetchAppData((apps) => {
      if (apps.length > 0 && load > this.menuLoads.shown) this.setStandingMenu(apps);
    });
    // The cards are asked for at the same time, and wait for the menus.
    const cards = getHomeAllMenu(asked.then((menus) => menus?.lists?.allMenu));
    const menus = await asked;
    if (isOvertaken()) return;
    if (!menus) return this.setState((state) => ({ ...noMenus, ...state }));
    this.menuLoads.shown = load;
    const { appList, platform, lists } = menus;
    if (!lists) return this.setState((state) => ({ ...noMenus, ...state, appList, platform }));
    const { standingMenu, recommendApp } = lists;
    this.setState((state) => withoutRepeats({ standingMenu, recommendApp }, state));
    const column = await cards;
    if (isOvertaken()) return;
    // Some cards load again whenever the column is drawn: at a start they have just done so.
    const { chosenData } = this.state;
    const isAsBefore =
      load === 1 && !!chosenData && JSON.stringify(column.chosenData) === JSON.stringify(chosenData);
    this.setState((state) => ({ ...noCards, ...state, ...column, ...(isAsBefore && { chosenData }) }));
    startTransition(() => this.setState({ appList, platform }));
  };

  protected loadAll() {
    void this._onFetchWorkCardMenu();
    _getLabelNumber();
    _onFetchworkPassData().then((data) =>
      this.setState((state) => withoutRepeats({ ...noBanners, ...state, ...data }, state)),
    );
  }

  refreshAllData = () => {
    const platform = globals.userInfo?.workPlatformID;
    // Another workbench is shown at once.
    if (platform === this.refreshed.platform && Date.now() - this.refreshed.date < REFRESH_PAUSE) return;
    this.refreshed = { date: Date.now(), platform };
    this.loadAll();
    eventBus.emit('refreshCount');
  };
}
