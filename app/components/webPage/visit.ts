import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';

/** What is told of a web page that has loaded. */
interface LoadedPage {
  taskTitle: string;
  businessDesc: string;
  sendUserId: string;
  taskUrl: string;
}

/** How long a web page was open, and how long it took until it first spoke. */
export class WebVisit {
  private stay?: string;
  private loading?: { name: string; began: number };

  begin(name: string) {
    this.stay = host.Tracking.beginDuration(name);
    this.loading = { name, began: Date.now() };
  }

  /** Counts once. */
  loaded(page: LoadedPage) {
    const { loading } = this;
    if (!loading) return;
    this.loading = undefined;
    host.Tracking.send({
      id: services.utils.GUID(),
      type: 'loading',
      eventData: { ...page, ...loading, milliseconds: Date.now() - loading.began },
    });
  }

  end() {
    this.loading = undefined;
    host.Tracking.endDuration(this.stay);
    this.stay = undefined;
  }
}
