import { BasePage, tracked } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { ScrollableTabBar } from '@app/components/kit/tabBars';
import { NetworkErrorView } from '@app/components/lists';
import { TaskManageApi } from '@app/services/api/TaskManageApi';
import { eventBus } from '@app/services/events';
import { Refusal } from '@app/services/request/ask';
import { Delivery } from '@app/services/request/delivery';
import { trackEventNames } from '@app/services/strings';
import { createRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { codeOfSent } from '../edit/taskForm';
import {
  failText,
  noDate,
  type TaskListType,
  type TaskRecord,
  type TaskSaveRequest,
  taskLists,
  tellOfTasks,
} from '../tasks';
import { noPages, pageAsked, type TaskPages, withPage } from './pages';
import { QuickCreatePopup } from './QuickCreatePopup';
import { TaskList } from './TaskList';

const everyTab = [0, 1, 2, 3, 4] as const;

interface State {
  tabs: readonly TaskPages[];
  isOffline: boolean;
}

/** The user's tasks in five lists: a page of its own, or with `hideNav` a part of another one. */
class TaskLists extends BasePage<'taskManage', { hideNav?: boolean }, State> {
  state: State = {
    tabs: everyTab.map(() => noPages),
    isOffline: false,
  };
  private popup = createRef<QuickCreatePopup>();
  /** Lists whose first page is known to be empty. */
  private emptyTabs = new Set<TaskListType>();
  /** Who looks around or has answered is not offered tasks any more. */
  private firstEnter = true;
  private shown: TaskListType = 0;
  private delivery = new Delivery(codeOfSent);

  componentDidMount() {
    this.manageIntegralData('taskManage');
    this.loadAll();
    this.hear('perhapsSaved', this.loadAll);
    this.hear('refreshTask', (changed) => {
      const { tabIndex } = changed ?? {};
      if (typeof tabIndex !== 'number') return this.loadAll();
      this.load(tabIndex);
      // Others load when they are turned to.
      if (tabIndex !== this.shown) this.load(this.shown);
    });
  }

  private loadAll = () => {
    for (const tab of everyTab) this.load(tab);
  };

  private change(tab: TaskListType, change: (pages: TaskPages) => Partial<TaskPages>) {
    this.setState(({ tabs }) => ({
      tabs: tabs.map((pages, at) => (at === tab ? { ...pages, ...change(pages) } : pages)),
    }));
  }

  private load = (tab: TaskListType, page?: number, size?: number) => {
    const asked = pageAsked(page, size);
    this.change(tab, () => ({ isLoading: true }));
    this.fetch<TaskRecord[]>({
      url: TaskManageApi.getTaskList,
      kind: tab,
      body: { type: tab, ...asked },
      take: (found) => {
        this.setState({ isOffline: false });
        this.change(tab, ({ rows }) => withPage(rows, found, asked));
        if (asked.pageIndex === 1) this.offerTasks(tab, !found?.length);
      },
      failText,
      failed: (text, refusal) => {
        this.change(tab, () => ({ isLoading: false }));
        // Only a no of the service itself leaves the lists as they are.
        if (refusal.body?.state === undefined) this.setState({ isOffline: true });
        this.toast(text);
      },
    });
  };

  private offerTasks(tab: TaskListType, isEmpty: boolean) {
    if (isEmpty) this.emptyTabs.add(tab);
    else this.emptyTabs.delete(tab);
    if (this.firstEnter && this.emptyTabs.size === everyTab.length) this.popup.current?.show();
  }

  private answered = () => {
    this.firstEnter = false;
  };

  private initCreateTask = (texts: string[]) =>
    this.busily(
      async () => {
        for (const text of texts) await this.createSingleTask(text);
      },
      { failText },
    );

  /** What the server refuses does not keep it from the others; a failure does. */
  private async createSingleTask(TitleContent: string) {
    const body: TaskSaveRequest = {
      code: '',
      TitleContent,
      Deadline: noDate,
      Priority: 0,
      Executor: '',
      ExecutorName: '',
      copyPersons: [],
    };
    try {
      await this.delivery.send({ url: TaskManageApi.createTask, by: 'post', body });
      eventBus.emit('refreshTask');
      tellOfTasks();
    } catch (problem) {
      if (!(problem instanceof Refusal && problem.isNo)) throw problem;
      this.toast(problem.textOr(failText));
    }
    this.answered();
  }

  private changeTab = ({ i }: { i: number }) => {
    this.answered();
    this.shown = i as TaskListType;
    this.load(this.shown);
  };

  private leave = () => {
    this.router.jumpPop();
    eventBus.emit('updateCommonPageData');
  };

  private add = () => this.router.jumpToPage('tMEditPage', { tabIndex: 0 });

  private renderTab = (tab: TaskListType) => {
    const { tabs, isOffline } = this.state;
    const { rows, isAllLoaded, isLoading, nextPage } = tabs[tab];
    return (
      <View key={tab} tabLabel={taskLists[tab]} style={styles.page}>
        {isOffline ? (
          <NetworkErrorView onRetry={() => this.load(tab)} />
        ) : (
          <TaskList
            tabIndex={tab}
            dataSource={rows}
            isAllLoaded={isAllLoaded}
            nextPage={nextPage}
            loading={isLoading}
            hideNav={this.props.hideNav}
            onRefresh={(page, size) => this.load(tab, page, size)}
          />
        )}
      </View>
    );
  };

  render() {
    const { hideNav } = this.props;
    return (
      <View style={this.styles.containerView}>
        {!hideNav &&
          this.renderNavBar({
            title: '任务',
            leftButton: this.renderLeftButton({ onPress: this.leave }),
            rightButton: this.renderRightButton({
              images: [
                {
                  source: this.Images.icon_navBtn.nav_search,
                  onPress: () => this.router.jumpToPage('tMSearch'),
                },
              ],
              title: '新建',
              onPress: this.add,
            }),
          })}
        <ScrollableTabView
          prerenderingSiblingsNumber={1}
          onChangeTab={this.changeTab}
          renderTabBar={(bar) => (
            <ScrollableTabBar {...bar} tabStyle={{ minWidth: this.windowWidth / 4, paddingHorizontal: 8 }} />
          )}
        >
          {everyTab.map(this.renderTab)}
        </ScrollableTabView>
        {hideNav && (
          <TouchableOpacity role="button" aria-label="新建任务" style={styles.add} onPress={this.add}>
            <Image source={this.Images.solid_add.source} style={styles.addPicture} />
          </TouchableOpacity>
        )}
        <QuickCreatePopup ref={this.popup} initCreateTask={this.initCreateTask} hide={this.answered} />
        {this.renderLoading()}
      </View>
    );
  }
}

export const TaskListPage = tracked(trackEventNames.Track_TaskManage, TaskLists);

const styles = StyleSheet.create({
  page: { flex: 1 },
  add: { position: 'absolute', right: 16, bottom: 60 },
  addPicture: { width: 68, height: 68 },
});
