import { toastHelper } from '../toast';
import { host } from './host';

/** Puts an address on the clipboard and tells the user whether it is there. */
export const copyAddress = (address: string) =>
  host.Clipboard.setString(address).then(
    () => toastHelper.showMessage('地址已复制'),
    (error) => toastHelper.showMessage(error.message),
  );
