import { host } from '@app/services/native/host';
import type { VideoMonitorFace } from '@app/services/native/types';

export const videoMonitorBridge = {
  /** The phone's module shows the cameras of the construction sites; nothing comes back. */
  openVideoMonitor(params: Parameters<VideoMonitorFace['loginToVideo']>[0]) {
    host.TRVideoMonitor.loginToVideo(params);
  },
};
