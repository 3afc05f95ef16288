import { BasePage, tracked } from '@app/components/base';
import { RefreshState } from '@app/components/lists';
import { trackEventNames } from '@app/services/strings';
import { View } from 'react-native';
import { filingPages, type ProjectFiling, startOf } from '../filings';
import { ProjectFilingRow } from './ProjectFilingRow';

/** The projects that the user has filed. */
class RecordList extends BasePage<'projectRecord'> {
  private filings = this.pagedRows<Partial<ProjectFiling>>({
    ...filingPages,
    url: () => this.apis.getProjesctList,
    body: startOf,
    failsWith: RefreshState.Error,
    loading: true,
  });

  componentDidMount() {
    this.filings.reload();
  }

  private open = (filing?: Partial<ProjectFiling>) =>
    this.router.jumpToPage('projectFormEditor', {
      title: '项目报备单',
      code: filing?.establishmentRecordCode,
      projectName: filing?.projectName,
      onRefresh: this.filings.reload,
    });

  render() {
    const { nav_add, nav_search } = this.Images.icon_navBtn;
    return (
      <View style={this.styles.containerView}>
        {this.renderNavBar({
          title: '项目报备',
          rightButton: this.renderRightButton({
            images: [
              { source: nav_add, onPress: () => this.open() },
              { source: nav_search, onPress: () => this.router.jumpToPage('searchForList') },
            ],
          }),
        })}
        {this.renderFlatList({
          ...this.filings.list,
          renderItem: ({ item }) => <ProjectFilingRow filing={item} onPress={() => this.open(item)} />,
          usualRowHeight: 69,
        })}
        {this.renderLoading()}
      </View>
    );
  }
}

export const ProjectRecordList = tracked(trackEventNames.Track_ProjectRecordList, RecordList);
