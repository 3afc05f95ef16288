/*
 * Shows business figures for one project and lets the user change both the project and the set of
 * figures. At mount three reads start side by side: the saved figure keys, the saved project and
 * the server's project list. They may finish in any order, and a saved project wins over the
 * server's first one either way. The state is held here; the editor and the picker get it as props
 * and report changes back through callbacks.
 */
import { BasePage } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import type { ComponentType } from 'react';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import { cardStyles } from '../cards/CardFrame';
import type { CardProps } from '../cards/registry';
import { DataCardEditor } from './DataCardEditor';
import { DataCardOrgPicker } from './DataCardOrgPicker';
import { type DataCardProject, groupProjects, type OguGroup, projectLabel } from './projects';
import { SalesPerformanceCard } from './SalesPerformanceCard';

/** The figures that the card can show, and how they are drawn. */
const allDataCard = [{ name: '销售业绩', key: 'salesPerformance' }];
/**
 * Looked up by the keys of allDataCard, so a new figure needs an entry in both. The undefined in
 * the type makes callers check a key that has no component.
 */
const components: Record<string, ComponentType<{ project?: DataCardProject }> | undefined> = {
  salesPerformance: SalesPerformanceCard,
};

interface State {
  /**
   * Keys of the shown figures, in the order in which they are drawn.
   */
  cardKeys: string[];
  modalVisible: boolean;
  orgModalVisible: boolean;
  /**
   * Stays empty until the server has answered with a list; until then neither the organisation
   * line nor any figures are drawn.
   */
  oguList: OguGroup[];
  project?: DataCardProject;
  /** The project is the server's first one, not the user's choice. */
  showingDefaultProject: boolean;
}

/** Business figures of an organisation or a project that the user picks. */
export class DataCard extends BasePage<'main', CardProps, State> {
  state: State = {
    cardKeys: [],
    modalVisible: false,
    orgModalVisible: false,
    oguList: [],
    showingDefaultProject: true,
  };

  componentDidMount() {
    const { storageUtil } = globals;
    // Used when the read fails and when the stored value is not an array. A stored empty array is
    // kept as it is, so a user who removed all the figures does not get them back.
    const defaults = () => this.setState({ cardKeys: allDataCard.map(({ key }) => key) });
    storageUtil
      .getPersonalValue('savedCardKeys')
      .then((cardKeys) => (Array.isArray(cardKeys) ? this.setState({ cardKeys }) : defaults()), defaults);
    // With nothing stored the state is left alone, and the first project of the server's list can
    // take the place. If this read ends after the server's answer, it replaces that first project.
    storageUtil.getPersonalValue<DataCardProject>('defaultDataCardProject').then(
      (project) => project && this.setState({ project, showingDefaultProject: false }),
      () => {},
    );
    this.fetch<DataCardProject[]>({
      url: this.apis.getOrg,
      by: 'post',
      take: (list) => {
        // Any other answer is ignored, which leaves the card without figures instead of failing in
        // groupProjects.
        if (!Array.isArray(list)) return;
        // The project is read inside the update, so one restored in the meantime is not
        // overwritten. With a list of A and B, a restored B stays and a missing project becomes A.
        // An empty list leaves the project undefined.
        this.setState(({ project }) => ({ oguList: groupProjects(list), project: project ?? list[0] }));
      },
      failed: () => {},
    });
  }

  /**
   * The choice takes effect on screen whatever becomes of the write. The flag goes to false even
   * if the user picks the very project that was shown by default, because it is now a choice.
   */
  private chooseProject = (project: DataCardProject) => {
    globals.storageUtil.setPersonalValue('defaultDataCardProject', project).catch(() => {});
    this.setState({ project, showingDefaultProject: false });
  };

  private renderOrganization() {
    const { project, showingDefaultProject } = this.state;
    return (
      <View style={styles.organization}>
        <Text style={styles.label}>组织机构</Text>
        <TouchableOpacity
          role="button"
          style={styles.project}
          onPress={() => this.setState({ orgModalVisible: true })}
        >
          <Text numberOfLines={1} style={styles.projectName}>
            {projectLabel(project, showingDefaultProject)}
          </Text>
          <Image source={this.Images.switchDepartment.source} style={styles.switch} />
        </TouchableOpacity>
      </View>
    );
  }

  render() {
    // Figures wait for oguList even when a restored project is already known. The editor and the
    // picker are rendered in any case and opened only through their visible prop, so they stay
    // mounted while closed.
    const { cardKeys, oguList, project, modalVisible, orgModalVisible } = this.state;
    return (
      <View style={[cardStyles.panel, styles.card]}>
        <View style={styles.titleRow}>
          <Text style={[cardStyles.title, styles.plain]}>数据卡片</Text>
          <TouchableOpacity
            role="button"
            style={styles.more}
            onPress={() => this.setState({ modalVisible: true })}
          >
            <Text style={styles.faintText}>更多卡片</Text>
            <Image source={this.Images.ic_right_line.source} style={styles.arrow} />
          </TouchableOpacity>
        </View>
        {oguList.length > 0 && this.renderOrganization()}
        {oguList.length > 0 &&
          cardKeys.map((key) => {
            // A stored key may name a figure that has no component here; the lookup then gives
            // undefined and the key draws nothing.
            const Figures = components[key];
            return Figures && <Figures key={key} project={project} />;
          })}
        <DataCardEditor
          visible={modalVisible}
          setVisible={(visible) => this.setState({ modalVisible: visible })}
          cardKeys={cardKeys}
          allDataCard={allDataCard}
          updateCardKey={(keys) => this.setState({ cardKeys: keys })}
        />
        <DataCardOrgPicker
          visible={orgModalVisible}
          setVisible={(visible) => this.setState({ orgModalVisible: visible })}
          data={oguList}
          project={project}
          updateProject={this.chooseProject}
        />
      </View>
    );
  }
}

const styles = StyleSheet.create({
  card: { paddingHorizontal: 16, paddingBottom: 8, backgroundColor: color.container },
  titleRow: { height: 38, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  more: { height: 38, flexDirection: 'row', alignItems: 'center' },
  arrow: { width: 14, height: 14, marginLeft: 2 },
  organization: { height: 36, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  project: { flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  projectName: { flexShrink: 1, fontSize: 14, color: color.primary },
  switch: { width: 16, height: 16, marginLeft: 4 },
  label: { fontSize: 14, color: color.textLevel },
  plain: { color: color.textPrimary },
  faintText: { fontSize: 12, color: color.textLevel },
});
