import { appConstants } from '../config';
import { services } from '../registry';

/** Answers the entry link of the e-learning platform, or nothing when it does not let the user in. */
export function _loginLanfengLearn(done: (link?: string) => void) {
  services.requestUtils.get({
    url: appConstants.lanfengLoginUrl,
    body: { isPc: false },
    headers: { Accept: '*/*', rsaPwd: '' },
    success: ({ code, message: body }) =>
      done(code === 200 && body?.isSuccess && body.data ? body.data : undefined),
    error: () => done(),
  });
}
