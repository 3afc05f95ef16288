import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import type { ModuleApis } from '@app/services/api';
import { appStyles, color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { ResourceItem } from '../reports';
import { FilterButtons } from './FilterButtons';

interface ListedProject extends ResourceItem {
  isOpen?: boolean;
  /** Its stage areas, once they were loaded. */
  times: readonly ResourceItem[];
}

interface ProjectFilterPopupProps {
  apis: ModuleApis<'figureSchedule'>;
  citys: readonly ResourceItem[];
  /** `time` is the stage area. */
  callBack: (chosen: { city: ResourceItem; project: ResourceItem; time: ResourceItem }) => void;
  closeCallBack: () => void;
}

interface State {
  /** Tapped last. */
  marked?: ResourceItem;
  /** Whose projects are shown. */
  city?: ResourceItem;
  ItemData: readonly ListedProject[];
  project?: ResourceItem;
  time?: ResourceItem;
}

/** One stage area of one project, under the filter bar. */
export class ProjectFilterPopup extends BaseComponent<ProjectFilterPopupProps, State> {
  state: State = { marked: this.props.citys[0], city: this.props.citys[0], ItemData: [] };

  componentDidMount() {
    const [first] = this.props.citys;
    if (first) this.chooseCity(first);
  }

  private ask(
    kind: string | undefined,
    type: number,
    codes: { cityCode?: string; projectCode?: string },
    take: (found: readonly ResourceItem[]) => void,
    failed = () => {},
  ) {
    this.fetch<ResourceItem[]>({
      url: this.props.apis.getResource,
      by: 'post',
      body: { type, cityCode: '', projectCode: '', stageAreaCode: '', ...codes },
      kind,
      take: (found) => take(Array.isArray(found) ? found : []),
      failed,
    });
  }

  private chooseCity = (city: ResourceItem) => {
    this.setState({ marked: city });
    this.ask(
      'projects',
      1,
      { cityCode: city.code },
      (projects) => this.setState({ city, ItemData: projects.map((project) => ({ ...project, times: [] })) }),
      // The projects of the former city are still there.
      () => this.setState((state) => ({ marked: state.city })),
    );
  };

  private change(code: string | undefined, changed: (project: ListedProject) => Partial<ListedProject>) {
    this.setState(({ ItemData }) => ({
      ItemData: ItemData.map((each) => (each.code === code ? { ...each, ...changed(each) } : each)),
    }));
  }

  private turnProject = ({ code }: ListedProject) => {
    this.change(code, ({ isOpen }) => ({ isOpen: !isOpen }));
    this.ask(undefined, 2, { projectCode: code }, (times) => this.change(code, () => ({ times })));
  };

  private confirm = () => {
    const { city, project, time } = this.state;
    if (!city?.code) return this.toast('请选择城市、项目、期区后再点击确认');
    if (!project?.code) return this.toast('请选择项目、期区后再点击确认');
    if (!time?.code) return this.toast('请选择期区后再点击确认');
    this.props.callBack({ city, project, time });
  };

  private renderProject = (project: ListedProject, at: number) => {
    const { isOpen, name, times } = project;
    const { ImageEngine_arrowDown, ImageEngine_right } = this.Images;
    return (
      <View key={project.code ?? at}>
        <TouchableOpacity
          role="button"
          aria-expanded={!!isOpen}
          style={styles.project}
          onPress={() => this.turnProject(project)}
        >
          <Image
            source={(isOpen ? ImageEngine_arrowDown : ImageEngine_right).source}
            resizeMode="contain"
            style={styles.arrow}
          />
          <Text numberOfLines={2} style={styles.name}>
            {name}
          </Text>
        </TouchableOpacity>
        {isOpen && times.map((time, place) => this.renderTime(project, time, place))}
      </View>
    );
  };

  private renderTime(project: ListedProject, time: ResourceItem, at: number) {
    const isChosen = !!time.name && time.name === this.state.time?.name;
    return (
      <TouchableOpacity
        key={time.code ?? at}
        role="button"
        aria-pressed={isChosen}
        style={styles.time}
        onPress={() => this.setState({ project, time })}
      >
        <Text numberOfLines={2} style={[styles.timeName, isChosen && styles.chosen]}>
          {time.name}
        </Text>
      </TouchableOpacity>
    );
  }

  render() {
    const { citys, closeCallBack } = this.props;
    const { marked, ItemData } = this.state;
    return (
      <View style={styles.panel}>
        <View style={styles.header}>
          <View style={styles.allCities}>
            <Text style={styles.title}>全部城市</Text>
          </View>
          <Text style={[styles.title, styles.allProjects]}>全部项目</Text>
        </View>
        <View style={styles.columns}>
          <ScrollView style={styles.cities}>
            {citys.map((city, at) => {
              const isMarked = !!marked && city.name === marked.name;
              return (
                <TouchableOpacity
                  key={city.code ?? at}
                  role="button"
                  aria-pressed={isMarked}
                  style={[styles.city, isMarked && styles.marked]}
                  onPress={() => this.chooseCity(city)}
                >
                  <Text numberOfLines={2} style={[styles.cityName, isMarked && styles.chosen]}>
                    {city.name}
                  </Text>
                </TouchableOpacity>
              );
            })}
          </ScrollView>
          <ScrollView style={styles.projects}>{ItemData.map(this.renderProject)}</ScrollView>
        </View>
        <FilterButtons width={LEFT} onReset={closeCallBack} onConfirm={this.confirm} />
      </View>
    );
  }
}

const LEFT = 130;
const styles = StyleSheet.create({
  panel: { ...StyleSheet.absoluteFillObject, backgroundColor: color.container },
  header: {
    minHeight: 45,
    flexDirection: 'row',
    borderBottomWidth: appStyles.cssSize.minSize,
    borderColor: color.divider,
  },
  allCities: {
    width: LEFT,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: color.background,
  },
  allProjects: { flex: 1, marginLeft: 10, alignSelf: 'center' },
  title: { fontSize: 14, color: color.textSecondary },
  columns: { flex: 1, minHeight: 0, flexDirection: 'row' },
  cities: { width: LEFT, flexGrow: 0, backgroundColor: color.background },
  city: { minHeight: 45, paddingHorizontal: 8, alignItems: 'center', justifyContent: 'center' },
  marked: { backgroundColor: color.container },
  cityName: { fontSize: 14, textAlign: 'center', color: color.textPrimary },
  projects: { flex: 1 },
  project: { minHeight: 45, paddingHorizontal: 10, flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 10, height: 10, marginRight: 8 },
  name: { flex: 1, fontSize: 14, lineHeight: 20, color: color.textPrimary },
  time: { minHeight: 45, paddingLeft: 28, paddingRight: 10, justifyContent: 'center' },
  timeName: { fontSize: 12, lineHeight: 18, color: color.textPrimary },
  chosen: { color: color.primary },
});
