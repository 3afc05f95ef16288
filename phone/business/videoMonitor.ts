import type { VideoMonitorFace } from '@app/services/native/types';
import { recordCall } from '../calls';

/** The SDK of the cameras on the building sites. */
export const TRVideoMonitor: VideoMonitorFace = {
  loginToVideo(request) {
    recordCall('videoMonitor.loginToVideo', request);
    void import('./VideoMonitorPage').then((page) => page.openCameras()).catch(() => {});
  },
};
