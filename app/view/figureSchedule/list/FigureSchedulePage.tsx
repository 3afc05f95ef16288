import { BasePage } from '@app/components/base';
import { pictureFile } from '@app/components/images';
import { BackKey } from '@app/components/kit/backKey';
import { FlatList } from '@app/components/kit/FlatList';
import { Image } from '@app/components/kit/Image';
import { EmptyDataView, NetworkErrorView } from '@app/components/lists';
import { appStyles, color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import {
  type ImageProgressReport,
  type PlaceFilter,
  type ResourceItem,
  toLookAt,
  withAddresses,
} from '../reports';
import { MonthFilterPopup } from './MonthFilterPopup';
import { ProjectFilterPopup } from './ProjectFilterPopup';
import { ReportCard } from './ReportCard';

interface Params {
  /** Puts the home of the plans back on the tab that was shown before. */
  resetTabView?: () => void;
}

type FilterName = 'project' | 'month';

interface State {
  place: PlaceFilter;
  /** A year and a month as the filter writes them, or nothing. */
  dateSelected: readonly string[];
  cityList: readonly ResourceItem[];
  open?: FilterName;
}

interface ReportList {
  reports: ImageProgressReport[];
  /** The user may add reports to some project. */
  canNew: boolean;
}

const addSchedule = pictureFile('figureSchedule/addSchedule.png');
const everything = { place: {}, dateSelected: [] };
const numberIn = (text?: string) => (text ? Number(text.replace(/\D/g, '')) : undefined);

/** Photo reports from the building sites. */
export class FigureSchedulePage extends BasePage<'figureSchedule', Params, State> {
  state: State = { ...everything, cityList: [] };

  private list = this.loaded<ReportList, { data?: ImageProgressReport[]; canNew?: boolean }>({
    url: () => this.apis.get,
    by: 'post',
    isWhole: true,
    body: () => {
      const { place, dateSelected } = this.state;
      return {
        projectCode: place.projectSelected?.code,
        areaCode: place.stageAreaSelected?.code,
        year: numberIn(dateSelected[0]),
        month: numberIn(dateSelected[1]),
      };
    },
    read: (answer) => ({
      reports: withAddresses(Array.isArray(answer?.data) ? answer.data : []),
      canNew: !!answer?.canNew,
    }),
    // Those that are there may be others than were asked for.
    failed: () => {
      this.list.data = undefined;
      return undefined;
    },
    errorText: ({ body, isTold, message }) => (body && isTold ? message : '获取报告失败'),
  });

  componentDidMount() {
    this.askForCities();
    this.list.load();
    this.hear('refreshReportList', () => this.narrow(everything));
  }

  private askForCities() {
    this.fetch<ResourceItem[]>({
      url: this.apis.getResource,
      by: 'post',
      body: { type: 0 },
      kind: 'cities',
      take: (cityList) => this.setState({ cityList: Array.isArray(cityList) ? cityList : [] }),
      failed: () => {},
    });
  }

  private turn(name: FilterName) {
    const { open, cityList } = this.state;
    this.setState({ open: open === name ? undefined : name });
    // They may not have come over the network of a building site.
    if (name === 'project' && !cityList.length) this.askForCities();
  }

  private narrow = (filter: Partial<State>) =>
    this.setState({ ...filter, open: undefined } as State, this.list.load);

  private leave = () => {
    this.router.jumpPop();
    this.props.resetTabView?.();
  };

  private add = () => this.router.jumpToPage('fsEdit', { type: 0, data: {}, otherData: this.state.place });

  private open = (data: ImageProgressReport) =>
    this.router.jumpToPage('fsDetail', { data, otherData: this.state.place });

  private remove = async ({ reportCode: code, reportTitle: title, allowEdit }: ImageProgressReport) => {
    if (!(await this.confirmed('确定删除此报告么?', { title }))) return;
    void this.submit({
      url: this.apis.delete,
      by: 'post',
      body: { code, allowEdit },
      loading: '删除报告中···',
      work: code,
      done: () => {
        this.toast('删除成功');
        this.list.load();
      },
      failed: () => this.toast('删除失败'),
    });
  };

  private renderReport = ({ item }: { item: ImageProgressReport }) => (
    <ReportCard
      report={item}
      onOpen={() => this.open(item)}
      onImage={(at) => this.router.jumpToPage('pkpImageDetail', toLookAt(item.images ?? [], at))}
      onRemove={() => this.remove(item)}
    />
  );

  private renderNothing() {
    const { problem, data, load } = this.list;
    if (problem !== undefined)
      return <NetworkErrorView errMessage={problem} onRetry={load} style={styles.nothing} />;
    return data ? <EmptyDataView message="暂无报告" style={styles.nothing} /> : null;
  }

  private renderFilter(name: FilterName, label: string, isSet: boolean) {
    const isOpen = this.state.open === name;
    const { Rule_trip_hideTag, Rule_trip_showTag } = this.Images;
    return (
      <TouchableOpacity
        role="button"
        aria-expanded={isOpen}
        style={styles.filter}
        onPress={() => this.turn(name)}
      >
        <Text style={[styles.label, (isOpen || isSet) && styles.set]}>{label}</Text>
        <Image
          source={(isOpen ? Rule_trip_hideTag : Rule_trip_showTag).source}
          tintColor={isOpen ? color.primary : color.textSecondary}
          style={[styles.arrow, isOpen && styles.up]}
        />
      </TouchableOpacity>
    );
  }

  private renderPopup() {
    const { open, cityList, dateSelected } = this.state;
    if (open === 'project') {
      return (
        <ProjectFilterPopup
          apis={this.apis}
          citys={cityList}
          callBack={({ city, project, time }) =>
            this.narrow({ place: { citySelected: city, projectSelected: project, stageAreaSelected: time } })
          }
          closeCallBack={() => this.narrow({ place: {} })}
        />
      );
    }
    return open ? (
      <MonthFilterPopup
        defaultValue={dateSelected}
        callBack={(chosen) => this.narrow({ dateSelected: chosen })}
        closeCallBack={() => this.narrow({ dateSelected: [] })}
      />
    ) : null;
  }

  render() {
    const { place, dateSelected } = this.state;
    const { data } = this.list;
    const canAdd = place.projectSelected ? place.projectSelected.allowOperation : data?.canNew;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({ title: '形象进度', leftButton: this.renderLeftButton({ onPress: this.leave }) })}
        <View style={styles.bar}>
          {this.renderFilter('project', '项目', !!place.projectSelected)}
          {this.renderFilter('month', '时间', dateSelected.length > 0)}
        </View>
        <View style={styles.body}>
          <FlatList
            data={data?.reports}
            keyExtractor={({ reportCode }, at) => reportCode ?? at}
            renderItem={this.renderReport}
            usualRowHeight={320}
            onRefresh={this.list.load}
            ListEmptyComponent={this.renderNothing()}
            style={styles.list}
          />
          {canAdd && (
            <TouchableOpacity role="button" aria-label="新增报告" style={styles.add} onPress={this.add}>
              <Image source={addSchedule} style={styles.plus} />
            </TouchableOpacity>
          )}
          {this.renderPopup()}
        </View>
        <BackKey onPress={this.leave} />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  bar: {
    minHeight: 44,
    flexDirection: 'row',
    backgroundColor: color.container,
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  filter: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  label: { fontSize: 14, color: color.textPrimary },
  set: { color: color.primary },
  arrow: { width: 12, height: 12, marginLeft: 6, resizeMode: 'contain' },
  // The picture points to the right.
  up: { transform: [{ rotate: '-90deg' }] },
  body: { flex: 1, minHeight: 0 },
  list: { flex: 1 },
  nothing: { flexGrow: 0, marginTop: 150 },
  add: { position: 'absolute', right: 16, bottom: 100, width: 48, height: 48, borderRadius: 24 },
  plus: { width: 48, height: 48 },
});
