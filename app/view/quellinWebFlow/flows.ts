import { setting } from '@app/services/config';
import { trackEventNames } from '@app/services/strings/trackEventNames';
import { workRegionTitles } from '@app/services/strings/workRegionTitles';

interface WebFlow {
  title: string;
  trackName: string;
  /** The flow cannot be opened without an address. */
  needsUrl?: boolean;
  addressOf?: (url: string) => string;
}

/** Links of the test environment name the agent's origin, which phones do not reach. */
function throughWorkflow(url: string) {
  const agent = setting('testAgentOrigin', 'https://agent-test.lanfeng.example:8443');
  const workflow = setting('testWorkflowOrigin', 'https://workflow-test.lanfeng.example');
  return agent && workflow ? url.replace(agent, () => workflow) : url;
}

/** The group's web flows by scene key. */
export const webFlows: Record<string, WebFlow> = {
  applyHoliday: {
    title: workRegionTitles.ITitle_ApplyHoliday,
    trackName: trackEventNames.Track_ApplyHoliday,
  },
  holidayChange: {
    title: workRegionTitles.ITitle_HolidayChange,
    trackName: trackEventNames.Track_HolidayChange,
  },
  staffService: {
    title: workRegionTitles.ITitle_StaffService,
    trackName: trackEventNames.Track_StaffService,
    needsUrl: true,
    addressOf: throughWorkflow,
  },
  OBInfoShare: { title: workRegionTitles.ITitle_OBInfoShare, trackName: trackEventNames.Track_OBInfoShare },
  businessSchool: {
    title: workRegionTitles.ITitle_BusinessSchool,
    trackName: trackEventNames.Track_BusinessSchool,
  },
};
