import { PageHeader } from '../../PageHeader';
import { openScreen } from '../../screen';
import TavrinWebView from './TavrinWebView';

/** A page of the phone's own that shows a web page; it gets nothing of the session. */
export const openWebPage = (uri: string, title: string) =>
  openScreen<void>('page', (screen) => (
    <div style={{ display: 'flex', flexDirection: 'column', height: '100%' }}>
      <PageHeader title={title} onBack={screen.cancel} />
      <TavrinWebView source={{ uri, isLink: true }} style={{ flex: 1 }} showProgress />
    </div>
  )).catch(() => {});
