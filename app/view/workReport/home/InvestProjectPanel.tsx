import { BaseComponent } from '@app/components/base';
import { Image } from '@app/components/kit/Image';
import { services } from '@app/services/registry';
import { color } from '@app/services/theme';
import { ScrollView, StyleSheet, Text, TouchableOpacity } from 'react-native';
import type { InvestProject } from '../reports';

interface InvestProjectPanelProps {
  /** Those that the user opens often. */
  commonProjects?: readonly InvestProject[];
  projectList?: readonly InvestProject[];
}

/** The way to the follow-ups of an investment project. */
export class InvestProjectPanel extends BaseComponent<InvestProjectPanelProps> {
  private open = (project: InvestProject) => this.router.jumpToPage('investReportTimeline', { project });

  private search = () =>
    this.router.jumpToPage('chooseInvestProject', {
      projectList: this.props.projectList ?? [],
      permissionToView: true,
      // The chooser gives way to the project, from which one comes back to here.
      routerHandled: true,
      callback: (project: InvestProject) =>
        services.router.replace('investReportTimeline', { project, moduleName: 'workReport' }),
    });

  render() {
    const { commonProjects = [] } = this.props;
    const heading = (text: string) => (
      <Text role="heading" style={styles.heading}>
        {text}
      </Text>
    );
    return (
      <ScrollView style={styles.page} contentContainerStyle={styles.content}>
        {heading('项目名称')}
        <TouchableOpacity role="button" style={styles.search} onPress={this.search}>
          <Image source={this.Images.graySearch_icon.source} style={styles.glass} />
          <Text style={styles.note}>搜索</Text>
        </TouchableOpacity>
        {commonProjects.length > 0 && heading('常用项目')}
        {commonProjects.map((project, at) => (
          <TouchableOpacity key={project.projectCode ?? at} role="button" onPress={() => this.open(project)}>
            <Text style={styles.project}>{project.projectName}</Text>
          </TouchableOpacity>
        ))}
      </ScrollView>
    );
  }
}

const styles = StyleSheet.create({
  content: { paddingBottom: 100 },
  heading: {
    paddingHorizontal: 16,
    paddingTop: 16,
    fontSize: 15,
    lineHeight: 24,
    fontWeight: 'bold',
    color: color.textPrimary,
  },
  search: {
    minHeight: 36,
    marginHorizontal: 16,
    marginTop: 10,
    borderRadius: 18,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    backgroundColor: color.background,
  },
  glass: { width: 16, height: 16, resizeMode: 'contain' },
  project: {
    paddingHorizontal: 16,
    paddingVertical: 10,
    fontSize: 15,
    lineHeight: 24,
    color: color.textPrimary,
  },
  page: { flex: 1, backgroundColor: color.container },
  note: { fontSize: 14, color: color.textSecondary },
});
