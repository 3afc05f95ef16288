import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';

/** Emitted when the voice assistant opens. */
export const ConstantOpenVoiceAssistant = 'ConstantOpenVoiceAssistant';

/** A browser page has none. */
export const openVoiceAssistant = () => services.utils.showMessage('当前版本不支持语音助手');

/** One account may be set to have no voice assistant. */
export function hidesVoice(): boolean {
  const account = setting('accountWithoutVoice', '');
  return account !== '' && globals.accountInfo?.userName === account;
}
