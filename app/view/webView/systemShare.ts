import { alert } from '@app/components/kit/alert';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { Share } from 'react-native';

interface ShareContent {
  title?: string;
  message: string;
}

/** The phone's own share dialog. */
export async function systemShare(content: ShareContent, options?: Record<string, any>) {
  if (!('share' in navigator)) {
    const copied = await host.Clipboard.setString(content.message).then(
      () => '，内容已复制',
      () => '',
    );
    return services.utils.showMessage(`当前设备不支持系统分享${copied}`);
  }
  try {
    await Share.share(content, options);
  } catch (error) {
    // Closing the dialog is no failure.
    if ((error as Error).name !== 'AbortError') alert('分享失败', (error as Error).message);
  }
}
