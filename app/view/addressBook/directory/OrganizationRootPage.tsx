import { tracked } from '@app/components/base';
import { trackEventNames } from '@app/services/strings';
import { LevelPage } from './LevelPage';

/** The top of the organisation. */
class OrganizationRoot extends LevelPage {
  /** Persons at the top stand under no department. */
  protected department = '';

  protected questionFor() {
    return { url: this.apis.loadChild };
  }
  protected renderHead = () =>
    this.renderNavBar({ title: '组织架构', rightButton: this.renderSearchButton() });
}

export const OrganizationRootPage = tracked(trackEventNames.Track_OrganizationalStructure, OrganizationRoot);
