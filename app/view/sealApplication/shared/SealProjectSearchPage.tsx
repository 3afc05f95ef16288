import { BasePage } from '@app/components/base';
import { DividerLine } from '@app/components/formRow';
import { FlatList } from '@app/components/kit/FlatList';
import { SearchBar } from '@app/components/searchBar';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { SealProjectChoice } from './records';

interface SealProject {
  cityName: string;
  projectName: string;
  projectCode: string;
}

interface State {
  searchText: string;
  projects: readonly SealProject[];
}

/** Finds the project that a seal is used for. */
export class SealProjectSearchPage extends BasePage<
  'sealApplication',
  { callback: (project: SealProjectChoice) => void },
  State
> {
  state: State = { searchText: '', projects: [] };

  private search = () =>
    this.fetch<{ projectInfoCollection?: SealProject[] | null } | null>({
      url: this.apis.projectApi,
      body: { projectName: encodeURIComponent(this.state.searchText) },
      loading: true,
      take: (found) => this.setState({ projects: found?.projectInfoCollection ?? [] }),
    });

  private choose({ projectName, projectCode }: SealProject) {
    this.props.callback({ costCenter_ProjectName: projectName, costCenter_ProjectCode: projectCode });
    this.router.jumpPop();
  }

  private renderLine(cityName: string, projectName: string, color: string) {
    return (
      <View style={{ backgroundColor: this.color.container }}>
        <View style={styles.row}>
          <Text numberOfLines={1} style={[styles.cell, { color }]}>
            {cityName}
          </Text>
          <Text numberOfLines={1} style={[styles.cell, { flex: 2, color }]}>
            {projectName}
          </Text>
        </View>
        <DividerLine />
      </View>
    );
  }

  render() {
    const { searchText, projects } = this.state;
    const { textPrimary, textSecondary } = this.color;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          autoFocus
          placeholder="请输入要查询的项目"
          btnContent="搜索"
          value={searchText}
          onChangeText={(text) => this.setState({ searchText: text })}
          onSearch={this.search}
        />
        {projects.length > 0 && this.renderLine('城市', '项目名称', textSecondary)}
        <FlatList
          data={projects}
          keyExtractor={({ projectCode }) => projectCode}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => (
            <TouchableOpacity role="button" onPress={() => this.choose(item)}>
              {this.renderLine(item.cityName, item.projectName, textPrimary)}
            </TouchableOpacity>
          )}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: { height: 44, flexDirection: 'row', alignItems: 'center' },
  cell: { flex: 1, paddingHorizontal: 16, fontSize: 14, lineHeight: 20 },
});
