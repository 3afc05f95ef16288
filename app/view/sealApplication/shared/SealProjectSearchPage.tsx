import { BasePage } from '@app/components/base';
import { type ProjectChoice, ProjectSearch } from '@app/components/searchBar/ProjectSearch';

interface SealProject {
  cityName: string;
  projectName: string;
  projectCode: string;
}

/** Finds the project that a seal is used for. */
export class SealProjectSearchPage extends BasePage<
  'sealApplication',
  { callback: (project: ProjectChoice) => void }
> {
  render() {
    return (
      <ProjectSearch<SealProject, { projectInfoCollection?: SealProject[] | null } | null>
        url={this.apis.projectApi}
        bodyOf={(projectName) => ({ projectName })}
        projectsOf={(found) => found?.projectInfoCollection}
        columns={{ 城市: 1, 项目名称: 2 }}
        cellsOf={({ cityName, projectName }) => [cityName, projectName]}
        choiceOf={({ projectName, projectCode }) => ({
          costCenter_ProjectName: projectName,
          costCenter_ProjectCode: projectCode,
        })}
        callback={this.props.callback}
      />
    );
  }
}
