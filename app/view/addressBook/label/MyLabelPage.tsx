import { tracked } from '@app/components/base';
import { trackEventNames } from '@app/services/strings';
import { LabelListPage } from './LabelListPage';

/** The same labels as the address book shows them, to make and to change. */
class MyLabel extends LabelListPage {
  protected title = '我的标签';
  protected isDeletable = false;
  protected errorText = this.config.alertRequestFail;
  protected failed() {}
}

export const MyLabelPage = tracked(trackEventNames.Track_MyLabel, MyLabel);
