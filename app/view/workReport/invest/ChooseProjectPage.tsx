import { BasePage } from '@app/components/base';
import { FlatList } from '@app/components/kit/FlatList';
import { EmptyDataView } from '@app/components/lists';
import { SearchBar } from '@app/components/searchBar';
import { globals } from '@app/services/globals';
import { color } from '@app/services/theme';
import { StyleSheet, Text, TouchableOpacity, View } from 'react-native';
import type { InvestProject } from '../reports';

interface ChooserParams {
  callback: (project: InvestProject) => void;
  projectList?: readonly InvestProject[];
  /** Offers what the user may see, and not only what they report on. */
  permissionToView?: boolean;
  /** The caller leads on by itself. */
  routerHandled?: boolean;
}

interface State {
  searchText: string;
  /** Absent until some were looked for. */
  projects?: readonly InvestProject[];
}

const MOST_SEEN = 80;

/** Finds an investment project. */
export class ChooseProjectPage extends BasePage<'workReport', ChooserParams, State> {
  private given = this.props.projectList?.length ? this.props.projectList : undefined;
  state: State = { searchText: '', projects: this.given };

  componentDidMount() {
    if (!this.given) this.search();
  }

  private type = (searchText: string) => {
    this.life.forget('projects');
    this.setState({ searchText, projects: undefined });
  };

  private search = () => {
    const { searchText } = this.state;
    this.fetch<{
      isSucceed?: boolean;
      authProjectList?: InvestProject[];
      investmentFollowProjectList?: InvestProject[];
    }>({
      url: this.apis.searchProject,
      isBare: true,
      kind: 'projects',
      loading: true,
      body: {
        userCode: globals.userInfo?.open_id,
        ...(searchText && { projectKeyWord: encodeURIComponent(searchText) }),
      },
      take: ({ isSucceed, authProjectList, investmentFollowProjectList } = {}) => {
        if (!isSucceed) return;
        const projects = this.props.permissionToView
          ? authProjectList?.slice(0, MOST_SEEN)
          : investmentFollowProjectList;
        this.setState({ projects: projects ?? [] });
      },
    });
  };

  private choose = (project: InvestProject) => {
    this.props.callback(project);
    if (!this.props.routerHandled) this.router.jumpPop();
  };

  render() {
    const { searchText, projects } = this.state;
    return (
      <View style={this.styles.containerView}>
        <SearchBar
          isTop
          placeholder="请输入搜索内容"
          value={searchText}
          notRestrictedSpace={!this.props.permissionToView}
          onChangeText={this.type}
          onSearch={this.search}
        />
        <FlatList
          data={projects}
          ListEmptyComponent={projects && <EmptyDataView />}
          keyExtractor={({ projectCode }, at) => projectCode ?? String(at)}
          renderItem={({ item }) => (
            <TouchableOpacity role="button" style={styles.row} onPress={() => this.choose(item)}>
              <Text style={styles.buttonText}>{item.projectName}</Text>
            </TouchableOpacity>
          )}
        />
        {this.renderLoading()}
      </View>
    );
  }
}

const styles = StyleSheet.create({
  row: {
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderBottomWidth: StyleSheet.hairlineWidth,
    backgroundColor: color.container,
    borderBottomColor: color.divider,
  },
  buttonText: { fontSize: 15, lineHeight: 22, color: color.textPrimary },
});
