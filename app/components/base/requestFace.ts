import { services } from '@app/services/registry';
import type { RequestOptions } from '@app/services/request/types';
import type { UserInfo } from '@app/services/session/types';

/** How every component calls the servers; the outcome comes through the handlers of the options. */
export const requestFace = {
  sendGet(options: RequestOptions) {
    services.requestUtils.get(options);
  },
  sendPost(options: RequestOptions) {
    services.requestUtils.post(options);
  },
  sendPostOnForm(options: RequestOptions) {
    services.requestUtils.postForm(options);
  },
  sendFile(options: RequestOptions) {
    services.requestUtils.filePost(options);
  },
  resetCookie(user?: UserInfo | null) {
    services.requestUtils.resetCookie(user);
  },
};
