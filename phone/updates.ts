import type { CodePushFace, PackageInstallerFace, UpdatePackage } from '@app/services/native/types';
import { recordCall } from './calls';
import { Switch } from './switch';

/** The update that the client is told of; none unless a test sets one. */
export const offeredUpdate = new Switch<UpdatePackage | null>();
const offer = () => offeredUpdate.ask(() => null);

/** A page is always of the version that its server delivers: calls are recorded, and nothing is installed. */
export const CodePush: CodePushFace = {
  checkForUpdate: offer,
  async sync(options, onStatus) {
    recordCall('syncUpdate', options);
    onStatus?.('checking');
    const status = (await offer()) ? 'installed' : 'upToDate';
    if (status === 'installed') onStatus?.('installing');
    onStatus?.(status);
    return status;
  },
  restartApp: () => location.reload(),
};

export const PackageInstaller: PackageInstallerFace = {
  async downloadAndInstall(url) {
    recordCall('installPackage', url);
    const { askUser } = await import('./systemDialog');
    const pressed = await askUser({
      text: '网页版无需安装，刷新页面就是最新版本。',
      buttons: ['以后再说', '刷新页面'],
    });
    if (pressed === 1) location.reload();
  },
};
