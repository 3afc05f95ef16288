import { afterInteractions } from '@app/components/kit/afterInteractions';
import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { BaseComponent } from '../base';
import { HeadPhoto } from './HeadPhoto';

const KEY = 'headPhoto';

/** Every main tab has one. */
let known: { user?: string; url?: string } = {};

const isKnown = () => !!known.user && known.user === globals.userInfo?.logonName;

/** Its address, as it was known last. */
export const photoOfUser = () => (isKnown() ? known.url : undefined);

function remember(url?: string) {
  if (isKnown() && known.url === url) return;
  known = { user: globals.userInfo?.logonName, url };
  globals.storageUtil.setPersonalValue(KEY, known).catch(() => {});
}

/** The user's own photo. The last one is there at once. */
export class UserPhoto extends BaseComponent<{ size: number; radius: number }, { url?: string }> {
  state: { url?: string } = { url: photoOfUser() };

  componentDidMount() {
    if (!isKnown()) void this.recall();
    const later = afterInteractions(() => {
      this.fetch<{ url?: string }>({
        url: apiTableIndex.MainApi.forGetHeadPhotoUrl,
        take: (photo) => this.take(photo?.url),
        failed: this.log,
      });
      this.hear('refreshHead', this.take);
    });
    this.life.endsWith(later.cancel);
  }

  private take = (url?: string) => {
    remember(url);
    this.setState({ url });
  };

  private async recall() {
    const last = await globals.storageUtil.getPersonalValue<typeof known>(KEY).catch(() => undefined);
    if (this.life.isOver || isKnown() || !last || last.user !== globals.userInfo?.logonName) return;
    known = last;
    this.setState({ url: last.url });
  }

  render() {
    return <HeadPhoto url={this.state.url} {...this.props} />;
  }
}
