import { tracked } from '@app/components/base';
import { trackEventNames } from '@app/services/strings';
import { LevelPage } from './LevelPage';

/** The people of the user's department, and what lies below it. */
class MyDepartment extends LevelPage {
  protected questionFor() {
    return { url: this.apis.myDepartment };
  }
  protected renderHead = () => this.renderNavBar({ title: '我的部门' });
}

export const MyDepartmentPage = tracked(trackEventNames.Track_MyDepartment, MyDepartment);
