import { DeliveryCheckRoomApi } from '@app/services/api/DeliveryCheckRoomApi';
import { ask } from '@app/services/request/ask';
import type { SqlStep } from '@app/services/sqlite';
import { sql } from '@app/services/sqlite/sql';
import { today } from '@app/services/tools/days';
import { Running } from '@app/services/tools/Running';
import dayjs from 'dayjs';

const LONGEST_DAYS = 7;

interface Named {
  code: string;
  name: string;
}
interface SpaceLayouts {
  spaceLayoutInCode: string;
  spaceLayoutOutCode: string;
  list_SpaceLayoutIn?: Named[] | null;
  list_SpaceLayoutOut?: Named[] | null;
}
interface CheckItem extends Named {
  parentCode?: string | null;
  list_ProblemDescribe?: Named[] | null;
}

const emptied = (...tables: string[]): SqlStep[] => tables.map((table) => [`DELETE FROM ${table}`]);
/** A code that comes twice counts once, and spoils nothing. */
const space = (table: string, group: string, code: string, each: Named): SqlStep => [
  `INSERT OR IGNORE INTO ${table} (${group}, code, name) VALUES (?, ?, ?)`,
  [code, each.code, each.name],
];

function layoutSteps({ spaceLayoutInCode, spaceLayoutOutCode, ...lists }: SpaceLayouts): SqlStep[] {
  const currentDate = today();
  return [
    ...emptied('DRCSpaceLayout', 'DRCSpaceLayoutIn', 'DRCSpaceLayoutOut'),
    sql.insertion('DRCSpaceLayout', { spaceLayoutInCode, spaceLayoutOutCode, currentDate }),
    ...(lists.list_SpaceLayoutIn ?? []).map((each) =>
      space('DRCSpaceLayoutIn', 'spaceLayoutInCode', spaceLayoutInCode, each),
    ),
    ...(lists.list_SpaceLayoutOut ?? []).map((each) =>
      space('DRCSpaceLayoutOut', 'spaceLayoutOutCode', spaceLayoutOutCode, each),
    ),
  ];
}

function itemSteps(items: CheckItem[]): SqlStep[] {
  const currentDate = today();
  return [
    ...emptied('DRCCheckItemTable', 'DRCCheckProblemDescribe'),
    ...items.flatMap(({ code, name, parentCode, list_ProblemDescribe }) => {
      const problems = list_ProblemDescribe ?? [];
      return [
        sql.insertion('DRCCheckItemTable', {
          parentCode: parentCode ?? '',
          code,
          name,
          currentDate,
          problem: problems.length ? 1 : 0,
        }),
        ...problems.map((each) =>
          sql.insertion('DRCCheckProblemDescribe', { parentCode: code, code: each.code, name: each.name }),
        ),
      ];
    }),
  ];
}

/** Whoever asks for it while it is on its way waits for the same answer, which is also kept when its page was left. */
const underWay = new Running<boolean>();

/**
 * Fetches one half of the data when the phone has none, or an old one. What is there goes only for what takes its
 * place, and will do until then: a cellar has no network.
 */
async function renew<Data>(table: string, url: string, stepsOf: (data: Data) => SqlStep[]) {
  const rows = await sql.rows<{ currentDate: string }>(`SELECT currentDate FROM ${table} LIMIT 1`);
  const [known] = rows;
  if (known && dayjs(known.currentDate).add(LONGEST_DAYS, 'day').isAfter(dayjs())) return true;
  const fetched = async () => {
    const data = await ask<Data>({ url });
    if (data) await sql.runAsOne(stepsOf(data));
    return !!data;
  };
  const isThere = underWay.once(url, () => sql.during(fetched).catch(() => false));
  return !!known || isThere;
}

const half = (work: () => Promise<boolean>) => () => sql.during(work).catch(() => false);
const { getSpaceLayoutList, GetProblemCategoryList } = DeliveryCheckRoomApi;

/** Rooms, check items and the problems that they can have: the same for every house. */
export const referenceDataLoader = {
  getSpaceList: half(() => renew('DRCSpaceLayout', getSpaceLayoutList, layoutSteps)),
  getCheckItems: half(() => renew('DRCCheckItemTable', GetProblemCategoryList, itemSteps)),
  /** Whether each half is on the phone. */
  getSpaceAndItemAllData: () =>
    Promise.all([referenceDataLoader.getSpaceList(), referenceDataLoader.getCheckItems()]),
};
