import type { VideoMonitorFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { latePart } from '../latePart';
import { hasRealServers, tellUnconnected } from '../realServers';
import { singly } from '../singly';

const page = latePart(() => import('./VideoMonitorPage'));
const openCameras = singly(async () =>
  hasRealServers() ? tellUnconnected('视频监控') : (await page()).openCameras(),
);

/** The SDK of the cameras on the building sites. */
export const TRVideoMonitor: VideoMonitorFace = {
  loginToVideo(request) {
    recordCall('videoMonitor.loginToVideo', request);
    openCameras().catch(() => {});
  },
};
