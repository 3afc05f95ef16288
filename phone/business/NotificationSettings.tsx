import { PageHeader } from '../PageHeader';
import { openScreen } from '../screen';
import { allow, areAllowed } from './push';
import { Toggle } from './Toggle';

/** The system's page on which the user allows the app to show notifications. */
export const openSettings = () =>
  openScreen<void>('page', (screen) => (
    <>
      <PageHeader title="通知管理" onBack={screen.cancel} />
      <Toggle title="允许“岚峰移动办公”发送通知" start={areAllowed()} onChange={allow} />
    </>
  )).catch(() => {});
