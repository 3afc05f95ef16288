import { apiTableIndex } from '@app/services/api';
import { host, Platform } from '@app/services/native/host';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { MailPage } from './MailPage';
import { MailPictures } from './MailPictures';

const pictures = new MailPictures();

/** A new mail, opened from a person's address. */
export class EditEmailPage extends MailPage {
  protected sceneKey = 'editEmail';
  protected pictures = pictures;
  private stay?: string;

  componentDidMount() {
    super.componentDidMount();
    this.stay = host.Tracking.beginDuration(trackEventNames.Track_EnterPriseEmail);
  }

  componentWillUnmount() {
    host.Tracking.endDuration(this.stay);
    // The person picker may have left it hidden.
    if (Platform.OS === 'android') host.StatusBar.setHidden(false);
  }

  protected get address() {
    const { email } = this.params;
    return `${apiTableIndex.EnterPriseEmailApi.EditEmail}name=${email}&email=${email}`;
  }

  protected get topSpace() {
    return Platform.OS === 'android' ? 26 : 0;
  }

  protected beforeSignOn() {
    return new Promise<undefined>((resolve) => {
      setTimeout(resolve, 200);
    });
  }
}
