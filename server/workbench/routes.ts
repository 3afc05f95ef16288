/*
 * Answers the app's calls about workbenches: which ones a user has, which is current, what cards
 * they offer and what the scanner can do. `benchesOf` keeps one record for each user in the world,
 * and the routes change that record in place. Routes for a single workbench go through
 * `forWorkbench`, which finds it or refuses before the route's own function runs.
 */
import { ownOffers } from '../cards/offers';
import { unreadMails } from '../enterPriseEmail/boxes';
import { type Call, type Feature, ok, refuse } from '../types';
import { cardOffers } from './cards';

interface Workbench {
  code: string;
  name: string;
  isDefault: boolean;
  isSetCard: boolean;
  offers: ReturnType<typeof cardOffers>;
}

/**
 * A function, not a constant, because each user needs objects of his own: `isSetCard` is changed
 * in place and would otherwise change for everybody. In `logistics` four cards are offered, but
 * only two of them are on the tab by default.
 */
const workbenches = (): Workbench[] => [
  {
    code: 'office',
    name: '办公',
    isDefault: true,
    isSetCard: true,
    offers: cardOffers(['processKey', 'scheduleViewNew', 'taskManage', 'integralKey', 'newsKey']),
  },
  {
    code: 'engineering',
    name: '工程管理',
    isDefault: false,
    isSetCard: false,
    offers: cardOffers(['processKey', 'workReport', 'taskManage']),
  },
  {
    code: 'logistics',
    name: '物流地产',
    isDefault: false,
    isSetCard: false,
    offers: cardOffers(
      ['processKey', 'dataCardKey'],
      ['processKey', 'ConferenceList', 'dataCardKey', 'usageKey'],
    ),
  },
];

/** Each user's workbenches and the current one. */
const benchesOf = ({ world, user }: Call) => {
  const all = world.slice('workbenches', () => new Map<string, { current: string; list: Workbench[] }>());
  // Needs a signed-in user; without one, reading the id throws. The first call stores the new
  // record, so that later changes are found again.
  const known = all.get(user!.id) ?? { current: 'office', list: workbenches() };
  all.set(user!.id, known);
  return known;
};

/**
 * A missing code passes, so callers must cope with having none.
 */
export const knowsWorkbench = (call: Call, code?: string) =>
  !code || benchesOf(call).list.some((bench) => bench.code === code);

/** Runs for the workbench that the call names, or for the current one. */
const forWorkbench =
  (answer: (bench: Workbench, own: ReturnType<typeof benchesOf>, call: Call) => unknown) => (call: Call) => {
    const own = benchesOf(call);
    // Only a missing code falls back to the current workbench; an unknown one is refused below.
    const code = call.query.workbenchCode ?? own.current;
    const bench = own.list.find((each) => each.code === code);
    return bench ? answer(bench, own, call) : refuse('工作台不存在或已停用');
  };

const workbench: Feature = (routes) => {
  routes.on('TROfficeApi', 'GET Workbench/GetWorkbenchOfUser', (call) => {
    const { current, list } = benchesOf(call);
    // `isSelect` is worked out from `current` on each call, so no flags in the list have to be
    // kept in step.
    return ok(list.map(({ offers: _, ...bench }) => ({ ...bench, isSelect: bench.code === current })));
  });
  routes.on(
    'TROfficeApi',
    'GET Workbench/UpdateWorkbenchOfUser',
    forWorkbench(({ code }, own) => {
      // Stored only after `forWorkbench` has found the workbench, so `current` names one from the
      // list.
      own.current = code;
      return ok();
    }),
  );
  routes.on(
    'TROfficeApi',
    'GET Workbench/GetWorkbenchFuctionOfUser',
    forWorkbench(({ offers, isDefault }, _, call) =>
      ok(isDefault ? [...offers, ...ownOffers(call)] : offers),
    ),
  );
  routes.on(
    'TROfficeApi',
    'GET Workbench/AddCardPresetInfo',
    forWorkbench((bench) => {
      bench.isSetCard = true;
      return ok();
    }),
  );
  // What the scanner offers: codes, business cards, invoices, texts.
  routes.on('TROfficeApi', 'GET ManageConfigForApp/ConfigScan/GetDataByWorkbenchCode', (call) => {
    if (!knowsWorkbench(call, call.query.benchCode)) return refuse('工作台不存在或已停用');
    // All four codes are sent in either case; for `logistics` just the first has `selected` true.
    const offered = call.query.benchCode === 'logistics' ? [1] : [1, 2, 3, 4];
    const items = [1, 2, 3, 4].map((code) => ({ code, selected: offered.includes(code) }));
    return ok({ option: { items } });
  });
  routes.on('TROfficeApi', 'POST ScheduleManage/UnreadEmail', (call) =>
    ok({ unreadCount: unreadMails(call) }),
  );
};
export default workbench;
