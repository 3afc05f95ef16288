import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { ask } from '@app/services/request/ask';
import type { UserInfo } from '@app/services/session/types';
import { today } from '@app/services/tools/days';

const pause = 15_000;

/** Uploads the step count when it changed, at most once in 15 s; a count in between is not made up for. */
export function followSteps(session: Promise<UserInfo | null>) {
  let lastUpload = Number.NEGATIVE_INFINITY;

  function upload(steps: number) {
    const body = { UserId: globals.userInfo?.id, Steps: steps, SportDate: today() };
    ask({ url: apiTableIndex.MySportApi.uploadSteps, by: 'post', mayLackState: true, body }).then(() => {
      globals.upedsteps = steps;
    }, globals.publicToast.log);
  }

  const subscription = host.RNWalkCounter.addListener('onStepRunning', async ({ steps }) => {
    // The first count is there before the session is.
    await session;
    const count = Number(steps);
    if (!globals.userInfo || !count || count === globals.upedsteps || performance.now() - lastUpload < pause)
      return;
    lastUpload = performance.now();
    upload(count);
  });
  host.RNWalkCounter.startCounter();
  return subscription;
}
