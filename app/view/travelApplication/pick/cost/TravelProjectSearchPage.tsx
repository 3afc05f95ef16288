/*
 * Sets up the shared project search for trips: the typed text is sent as `cnName`, and the chosen
 * project goes to the caller's `callback`. Searching and listing are left to `ProjectSearch`.
 */
import { BasePage } from '@app/components/base';
import { EmptyDataView } from '@app/components/lists';
import { type ProjectChoice, ProjectSearch } from '@app/components/searchBar/ProjectSearch';

interface TravelProjectEntry {
  cityName: string;
  businessModelName: string;
  name: string;
  code: string;
}

/** Finds the project that a trip serves. */
export class TravelProjectSearchPage extends BasePage<
  'travelApplication',
  { callback: (project: ProjectChoice) => void }
> {
  /**
   * `columns` and `cellsOf` must keep the same order, or values would stand under the wrong
   * heading. The choice carries just name and code.
   */
  render() {
    return (
      <ProjectSearch<TravelProjectEntry>
        url={this.apis.urlGetProjectUnit}
        bodyOf={(cnName) => ({ cnName })}
        projectsOf={(found) => found}
        columns={{ 城市: 1, 商业模式: 1, 项目名称: 1 }}
        cellsOf={({ cityName, businessModelName, name }) => [cityName, businessModelName, name]}
        choiceOf={({ name, code }) => ({ costCenter_ProjectName: name, costCenter_ProjectCode: code })}
        renderEmpty={() => <EmptyDataView />}
        callback={this.props.callback}
      />
    );
  }
}
