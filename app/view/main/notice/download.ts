import { alert } from '@app/components/kit/alert';
import { globals } from '@app/services/globals';
import type { UpdatePackage } from '@app/services/native/types';

interface RemoteUpdate extends UpdatePackage {
  /** Answers the package that can be installed. */
  download(
    onProgress: (progress: { receivedBytes: number; totalBytes: number }) => void,
  ): Promise<{ install(): Promise<unknown> }>;
}

const kilobytes = (bytes: number) => Number((bytes / 1024).toFixed(3));

/** Action that fetches a script update under the root component's progress dialog, then asks whether to install it. */
export const download =
  ({ update }: { update: RemoteUpdate }) =>
  async (dispatch: (action: object) => void) => {
    try {
      const fetched = await update.download(({ receivedBytes, totalBytes }) => {
        const part = kilobytes(receivedBytes) / kilobytes(totalBytes);
        dispatch({ type: 'DOWNLOADING_PACKAGE', progress: Math.trunc(part * 100) });
      });
      const install = () => fetched.install().catch((error) => globals.publicToast.log(error));
      alert('提示', '已下载完成,是否要进行安装', [{ text: '不安装' }, { text: '安装', onPress: install }]);
    } catch (error) {
      globals.publicToast.log(error);
    }
    dispatch({ type: 'HIDE_UPDATE_MODAL' });
  };
