import { apiTableIndex } from '@app/services/api';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import dayjs from 'dayjs';

const pause = 15_000;

/** Uploads the step count when it changed, at most once in 15 s; a count in between is not made up for. */
export function followSteps() {
  let lastUpload = Number.NEGATIVE_INFINITY;

  async function upload(steps: number) {
    const session = globals.userInfo ?? (await services.utils.getGlobalUserInfo());
    globals.requestUtils.post({
      url: apiTableIndex.MySportApi.uploadSteps,
      body: { UserId: session?.id, Steps: steps, SportDate: dayjs().format('YYYY-MM-DD') },
      success: () => {
        globals.upedsteps = steps;
      },
      error: (text) => globals.publicToast.log(text),
    });
  }

  const subscription = host.RNWalkCounter.addListener('onStepRunning', ({ steps }) => {
    const count = Number(steps);
    if (!count || count === globals.upedsteps || performance.now() - lastUpload < pause) return;
    lastUpload = performance.now();
    void upload(count);
  });
  host.RNWalkCounter.startCounter();
  return subscription;
}
