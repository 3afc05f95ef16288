import { BasePage, tracked } from '@app/components/base';
import { InspectionKinds } from '@app/components/inspection/InspectionKinds';
import type { ScrollableTabView } from '@app/components/kit/ScrollableTabView';
import { eventBus } from '@app/services/events';
import { host } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { createRef } from 'react';
import { View } from 'react-native';
import { deliveryCheckRoomStore as store } from '../store/deliveryCheckRoomStore';
import { referenceDataLoader } from '../store/referenceDataLoader';
import { CHECK, type TaskKind } from '../store/tables';
import { releaseOldTasks, type TaskRow } from '../store/tasks';
import { FinishedTaskList } from './FinishedTaskList';
import { openTask } from './openTask';
import { type KnownKeys, PendingUploadList } from './PendingUploadList';
import { TodoTaskList } from './TodoTaskList';

const UPLOAD_TAB = 1;
const FINISHED_TAB = 2;
const PREPARING = '正在初始化数据，请稍后';

interface HomeState {
  selectedType: TaskKind;
  known: Partial<Record<TaskKind, KnownKeys>>;
}

/** Entry to the inspection of flats: what is to do, what waits to be sent, and what is done. */
class HomePage extends BasePage<'deliveryCheckRoom', {}, HomeState> {
  state: HomeState = { selectedType: CHECK, known: {} };
  private tabs = createRef<ScrollableTabView>();
  private toDo = createRef<TodoTaskList>();
  /** Absent when it has failed: another tab may have the database. */
  private opening?: Promise<void>;

  componentDidMount() {
    // What did not come without a network comes with it.
    const { remove } = host.NetInfo.addEventListener(({ isConnected }) => {
      if (!isConnected) return;
      this.toDo.current?.fetchMissing();
      void this.prepare(false);
    });
    this.life.endsWith(remove);
    void this.prepare();
  }

  private hold() {
    this.opening ??= store.dbInit().catch((problem) => {
      this.opening = undefined;
      throw problem;
    });
    return this.opening;
  }

  /** A weak network comes and goes: nobody wants to hear of that each time. */
  private async prepare(isTold = true) {
    const ended = this.life.wait(isTold && PREPARING);
    try {
      await this.hold();
      void this.toDo.current?.selectSql();
      const [saveLayout, saveAcceptance] = await referenceDataLoader.getSpaceAndItemAllData();
      eventBus.emit('spaceCheck', { saveLayout, saveAcceptance });
      if (isTold && !(saveLayout && saveAcceptance)) this.toast('请求失败');
    } catch (problem) {
      // Whoever opens the database tells why it could not be opened.
      this.log(problem);
    } finally {
      ended();
    }
  }

  /** Nothing is entered where it can't be kept, nor is a flat begun without its rooms: a cellar has no network. */
  private open = (kind: TaskKind, row: TaskRow) => {
    const open = async () => {
      const prepared = (kind === CHECK || !this.opening) && this.prepare();
      await this.hold();
      if (kind === CHECK) await prepared;
      openTask(kind, row, this);
    };
    void this.busily(open, { loading: PREPARING, failed: () => {} });
  };

  componentWillUnmount() {
    const cleanUp = async () => {
      await releaseOldTasks().catch(this.log);
      store.dbClose();
    };
    this.opening?.then(cleanUp, () => {});
  }

  private setTaskCode = (kind: TaskKind, keys: readonly string[], isNew: boolean) =>
    this.setState(({ known }) => ({ known: { ...known, [kind]: { keys: new Set(keys), isNew } } }));

  goToPageUpload = () => this.tabs.current?.goToPage(UPLOAD_TAB);
  goToPageFinsh = () => this.tabs.current?.goToPage(FINISHED_TAB);

  private send = (task: (tell: (text: string) => void) => Promise<void>) => {
    void this.busily(() => task((text) => this.loading?.show(false, text)));
  };

  render() {
    const { selectedType, known } = this.state;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: (
            <InspectionKinds
              selected={selectedType}
              width={200}
              onChange={(kind) => this.setState({ selectedType: kind as TaskKind })}
            />
          ),
        })}
        {this.renderScrollableTabView(
          [
            <View key="1" tabLabel="待完成" style={{ flex: 1 }}>
              <TodoTaskList
                ref={this.toDo}
                showType={selectedType}
                setTaskCode={this.setTaskCode}
                open={this.open}
              />
            </View>,
            <View key="2" tabLabel="待上传" style={{ flex: 1 }}>
              <PendingUploadList showType={selectedType} known={known} busily={this.send} open={this.open} />
            </View>,
            <View key="3" tabLabel="已完成" style={{ flex: 1 }}>
              <FinishedTaskList showType={selectedType} />
            </View>,
          ],
          { ref: this.tabs },
        )}
        {this.renderLoading()}
      </View>
    );
  }
}

export const InspectionHomePage = tracked(trackEventNames.Track_CRDelivery, HomePage);
