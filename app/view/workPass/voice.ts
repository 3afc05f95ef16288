import { setting } from '@app/services/config';
import { globals } from '@app/services/globals';

/** One account may be set to have no voice assistant. */
export function hidesVoice(): boolean {
  const account = setting('accountWithoutVoice', '');
  return account !== '' && globals.accountInfo?.userName === account;
}
