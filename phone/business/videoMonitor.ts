import type { VideoMonitorFace } from '@app/services/native/types';
import { recordCall } from '../calls';
import { singly } from '../singly';

const openCameras = singly(async () => (await import('./VideoMonitorPage')).openCameras());

/** The SDK of the cameras on the building sites. */
export const TRVideoMonitor: VideoMonitorFace = {
  loginToVideo(request) {
    recordCall('videoMonitor.loginToVideo', request);
    openCameras().catch(() => {});
  },
};
