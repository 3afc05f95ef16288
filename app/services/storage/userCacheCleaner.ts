import { globals } from '@app/services/globals';

/** Records of one account that lie under a common key. */
export const PER_ACCOUNT = [
  'CardMenuInfo',
  'netCardMenuInfoLost',
  'workPlatformID',
  'netDiskLoginToken',
  'marketingReport',
  'marketingDailyReport',
  'companyList',
  'READnews',
  'READimportantNotice',
  'READunitNotice',
  'READdepartmentNotice',
  'READmeetingRecord',
  'READmanagementReport',
  'commonlyUsedTravelPersonnel',
  'businessTripEditData',
  'meetingOrgData',
  'createQuestionnaireData',
];

/** Of `globals`: what the account may do, and what it has chosen or sent last. */
const SHARED_VALUES = [
  'activityScope',
  'busiGroupCode',
  'busiGroupName',
  'covidAuthorizationData',
  'dinerNumber',
  'enterTainmentNumber',
  'isFollowLast',
  'logisticsPermissionInfo',
  'upedsteps',
] as const;

const ignore = () => {};

/** Drops what the former account left behind. Nobody waits for it and it reports nothing. */
export const userCacheCleaner = {
  clear() {
    for (const name of SHARED_VALUES) globals[name] = undefined;
    const store = globals.storageUtil;
    const remove = (key: string) => store.removeKey(key).catch(ignore);
    store
      .getValue<string>('CurrentWorkPlatforms')
      .then((text) => {
        for (const { code } of JSON.parse(text)) {
          remove(`CardMenuInfo${code}`);
          remove(`netCardMenuInfoLost${code}`);
        }
      })
      .catch(ignore);
    PER_ACCOUNT.forEach(remove);
  },
};
