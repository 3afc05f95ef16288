import { config } from '@app/services/config';
import { globals } from '@app/services/globals';
import { host } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { offerPassword } from '@app/services/session/records';
import { endSession, setUserInfo } from '@app/services/session/userInfo';
import { forgetRecords } from './clearCache';

const ofSession = [
  ...[config.Global_TokenInfo, config.Global_ProjAccept, config.Global_IsHomeNow],
  ...['LandInfoPartner', 'Partner', 'createBallotData', 'createQuestionnaireData', 'meetingOrgData'],
  ...[
    'marketingReport',
    'marketingDailyReport',
    'selectDataDeliver',
    'netDiskLoginToken',
    'netDiskLoginTime',
  ],
];

/** Ends the session. The account, its remembered password and the gesture lock stay for the next sign-in. */
export function onLoginOut() {
  if (config.IsUserPlatformLogin) host.UserLogin.loginOut().catch(() => {});
  void forgetRecords(ofSession);
  void offerPassword(true);
  void endSession();
  setUserInfo(null);
  if (globals.trackDurationGuid) host.Tracking.endDuration(globals.trackDurationGuid);
  services.router.jumpToLogin();
}
