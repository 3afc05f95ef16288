import type { CodePushFace, PackageInstallerFace } from '@app/services/native/types';
import { recordCall } from './calls';

/** A page is always of the version that its server delivers: there is never anything to install. */
export const CodePush: CodePushFace = {
  checkForUpdate: async () => null,
  async sync(options, onStatus) {
    recordCall('syncUpdate', options);
    onStatus?.('checking');
    onStatus?.('upToDate');
    return 'upToDate';
  },
};

export const PackageInstaller: PackageInstallerFace = {
  async downloadAndInstall(url) {
    recordCall('installPackage', url);
    const { askUser } = await import('./systemDialog');
    const pressed = await askUser({
      text: '网页版无需安装，刷新页面就是最新版本。',
      buttons: ['以后再说', '刷新页面'],
      isForAnybody: true,
    });
    if (pressed === 1) location.reload();
  },
};
