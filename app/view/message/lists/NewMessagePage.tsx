/*
 * Sets up the paged list for all messages, with a settings button, and reloads it whenever the
 * refresh event arrives.
 */
import { openMessageSettings } from '../openMessageSettings';
import { PagedMessagePage, type PagedMessageParams } from './PagedMessagePage';

/** All of the user's messages. */
export class NewMessagePage extends PagedMessagePage<PagedMessageParams> {
  protected url = this.apis.getMyAllMessage;
  protected rightButton = this.renderRightButton({
    images: [
      {
        source: this.Images.kvz_m_set.source,
        onPress: openMessageSettings,
        style: { width: 44, height: 44 },
        imageStyle: { width: 26, height: 26 },
      },
    ],
  });

  componentDidMount() {
    // The base method arranges the first load; without this call the list would stay empty.
    super.componentDidMount();
    this.hear('RefreshMessage', () => this.load());
  }
}
