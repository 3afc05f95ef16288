import { ofPlatforms } from '@app/services/appMenus';
import { config } from '@app/services/config';
import { attachmentFolder } from '@app/services/files';
import { globals } from '@app/services/globals';
import { host, Platform } from '@app/services/native/host';
import { services } from '@app/services/registry';
import { draftOf } from '@app/services/storage/draft';
import { signInToNetDisks } from '@app/view/workPass';

const caches = [
  ...['signInPageTip', 'hideBirthdayModalUserArray', 'hideEntryDelvarineRemind'],
  ...['netDiskLoginToken', 'netDiskLoginTime', 'meetingOrgData', 'serviceData'],
  ...[config.Global_CalendarMonths, config.Global_CalendarYearHolidays],
  ...['recordData', 'commonlyUsedTravelPersonnel', 'createBallotData', 'createQuestionnaireData'],
  ...['READnews', 'READimportantNotice', 'READunitNotice', 'READdepartmentNotice'],
  ...['READmeetingRecord', 'READmanagementReport'],
  ...[
    'BackgroundAndForeground',
    'appLaunched',
    'WorkPassCardEditor',
    'defaultDataCardProject',
    'savedCardKeys',
  ],
];
const travelDrafts = ['businessTripEditData', 'BTEOfOverseasData'];

/** Removes the phone's records and those of the signed-in user: what belongs to another one stays. */
export async function forgetRecords(keys: ReadonlyArray<string | undefined>) {
  const { storageUtil } = globals;
  const known = keys.filter((key) => key !== undefined);
  await Promise.allSettled(
    known.flatMap((key) => [storageUtil.removeKey(key), storageUtil.removePersonalValue(key)]),
  );
}

async function workbenchCodes(): Promise<string[]> {
  try {
    const benches = JSON.parse(await globals.storageUtil.getValue('CurrentWorkPlatforms'));
    return benches.map(({ code }: { code: string }) => code);
  } catch {
    return [];
  }
}

/** The user stays signed in. Rejects when the phone does not let the files go. */
export async function clearCache() {
  services.utils.clearCache();
  const workbenches = ['', ...(await workbenchCodes())];
  await forgetRecords([
    ...caches,
    ...travelDrafts,
    ...workbenches.flatMap((code) => ofPlatforms.map((key) => key + code)),
    globals.appUseData,
    globals.workPassmodalData,
  ]);
  // Also what the phone had no room to store.
  await Promise.all(travelDrafts.map((key) => draftOf(key).drop()));
  // Uploads need the token that has just gone.
  void signInToNetDisks();
  if (Platform.OS === 'ios') host.CookieManager.clearWebviewCache();
  await services.utils.deleteFile(attachmentFolder()).catch(() => {});
  await host.CameraRoll.dropLeftPhotos().catch(() => {});
  await services.utils.deleteFile(host.files.cacheDirectory);
}
