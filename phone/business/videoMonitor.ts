import type { VideoMonitorFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { latePart } from '../latePart';
import { singly } from '../singly';

const page = latePart(() => import('./VideoMonitorPage'));
const openCameras = singly(async () => (await page()).openCameras());

/** The SDK of the cameras on the building sites. */
export const TRVideoMonitor: VideoMonitorFace = {
  loginToVideo(request) {
    recordCall('videoMonitor.loginToVideo', request);
    openCameras().catch(() => {});
  },
};
