/*
 * Puts a `utils` service in place whose one method passes on the host's connection state.
 */
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import type { Utils } from '@app/services/tools/types';

services.utils = {
  async netIsConnected(answer: (connected: boolean) => void) {
    answer((await host.NetInfo.fetch()).isConnected);
  },
} as unknown as Utils;
