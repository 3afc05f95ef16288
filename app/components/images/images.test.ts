/*
 * Guards the picture table from two sides. The first test compares its structure with written-down
 * totals, without loading anything; the second loads each distinct address, including those of the
 * app icons, and collects the faults so that one run names them all.
 */
import { appIconKeys, defaultAppIcon, getAppIcon } from '@app/components/appIcons';
import { expect, test } from 'vitest';
import { Images, pictureNamed } from '.';

/** Picture addresses below a value, whatever its form. */
const addressesIn = (value: any): string[] =>
  typeof value?.uri === 'string' ? [value.uri] : Object.values(value ?? {}).flatMap(addressesIn);

/**
 * The last segment but one: `/images/login/kvzLogin_bg.svg` gives `login`.
 */
const folderOf = (address: string) => address.split('/').at(-2)!;

/** How many of the table's picture records lie in each folder. */
const counts =
  'activityNew 20 appImages 26 arrow 3 ballot 10 birthdayRemind 12 bookMeeting 13 busIdentifier 7 common 16 ' +
  'common-share 9 commonProblem 11 commonWork 1 complainManager 4 conference 5 contact 12 covidManagement 16 crm 12 ' +
  'default 6 deliveryCheckBuild 6 enterpriseCircle 36 entry 7 faceEntry 5 guide 16 interactIcons 15 land-partner 3 ' +
  'login 16 logisticsRealEstate 48 logoIcons 7 main 86 marketingAlliance 6 marktingReport 4 media 7 meeting-room 7 ' +
  'memorandum 7 message 53 moodCalendar 12 myInvoice 1 newConference 8 newsCenter 20 partner 38 payOrder 2 ' +
  'prevalidate 15 projetAcceptance 16 sealApplication 6 setting 34 shceduleManage 15 shortcutEntrance 7 signIn 22 ' +
  'signReport 8 sport 13 supplyerInvest 6 tabAddressBook 15 task 4 taskManage 6 TodayGoal 16 travelApplication 19 ' +
  'vacation 1 workReport 12';

test('the table is complete: pictures by folder, groups and empty groups', () => {
  const found: Record<string, number> = {};
  const groups: string[] = [];
  // Records with a `source` count for the folder their file lies in, not for the one that lists
  // the name: `default` has five names, and `defaultImgForBlock` makes it 6. A bare picture has a
  // `uri` and is passed over; what remains is a group, noted with its number of keys.
  for (const [name, value] of Object.entries(Images) as Array<[string, any]>)
    if (value.source) found[folderOf(value.source.uri)] = (found[folderOf(value.source.uri)] ?? 0) + 1;
    else if (!value.uri) groups.push(`${name} ${Object.keys(value).length}`);

  const expected = counts.match(/\S+ \d+/g)!.map((entry) => entry.split(' '));
  expect(found).toEqual(Object.fromEntries(expected.map(([folder, count]) => [folder, Number(count)])));
  expect(groups.sort()).toEqual(
    'default 3,icon_navBtn 8,icon_ocr 7,ic_addImg 4,ic_arrow 2,ic_bookMeeting 3,ic_delete 8,ic_file 0,ic_map 0,ic_praise 0,ic_scan 0,ic_search 0,ic_sel 0,ic_share 0,ic_tel 0'
      .split(',')
      .sort(),
  );
  expect(pictureNamed('moodCalendar_nothing')).toBeUndefined();
});

test('every name has a picture that can be drawn, and no two in a folder look the same', async () => {
  const icons = [
    defaultAppIcon,
    getAppIcon({ name: '产品库' }),
    ...appIconKeys.map((appKey) => getAppIcon({ appKey })),
  ];
  // Several keys may share one file, as `icon_add_photo` and `add_photo_line` do. Without the set
  // such a file would be reported as a copy of itself.
  const addresses = [...new Set([...addressesIn(Images), ...addressesIn(icons)])];
  const looks = new Map<string, string>();
  const faults = await Promise.all(
    addresses.map(async (address) => {
      const picture = await fetch(address).then((reply) => reply.blob());
      const image = Object.assign(new Image(), { src: address });
      // A failed decode must not reject the whole `Promise.all`; the width of 0 below reports it
      // with its address.
      await image.decode().catch(() => {});
      if (!image.naturalWidth) return `${address} is no picture`;
      // A single-byte decoding keeps different bytes different, so equal strings mean equal files.
      // The folder in front allows the same picture in two folders.
      const look = `${folderOf(address)} ${new TextDecoder('latin1').decode(await picture.arrayBuffer())}`;
      // No await may come between this read and the write after it, or two copies loading together
      // could miss each other.
      const twin = looks.get(look);
      looks.set(look, address);
      return twin && `${address} is a copy of ${twin}`;
    }),
  );
  expect(faults.filter(Boolean)).toEqual([]);
});
