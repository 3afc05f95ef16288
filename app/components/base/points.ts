import { IntegralApi } from '@app/services/api/IntegralApi';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { businessReply } from '@app/services/request/businessReply';
import { requestFace } from './requestFace';

export interface PointsTask {
  /** 0 not done, 1 done and claimable, 2 claimed; the server sends texts. */
  status: number | string;
  module: string;
  /** Scene where the task is done. */
  directModule?: string;
  integral?: number;
  [field: string]: any;
}

export interface PointsInfo {
  currentDayList?: PointsTask[];
  signin?: PointsTask;
  total: number;
}

export interface PointsReport {
  /** Seconds. */
  useTime?: number;
  integral?: number;
}

/** What the server last said, and about whom: the next user must not see or claim it. */
let cache: { owner: string | undefined; info: PointsInfo } | undefined;

const currentUser = () => globals.userInfo?.logonName;
/** What is known without asking. */
export const cachedPoints = () => (cache && cache.owner === currentUser() ? cache.info : undefined);

/** Counts what the server has taken: an answer that was asked for before may not know of it. */
let changes = 0;

export function getIntegralData(
  force?: boolean,
  callback?: (info: PointsInfo) => void,
  failed: () => void = () => {},
): PointsInfo | undefined {
  const known = cachedPoints();
  if (known && !force) return known;
  const owner = currentUser();
  const before = changes;
  requestFace.sendGet({
    url: IntegralApi.getMyIntegralInfo,
    success: businessReply<PointsInfo>({
      accepted(info, body) {
        if (!info || body.state !== true || owner !== currentUser()) return failed();
        if (changes !== before) return void getIntegralData(true, callback, failed);
        // Who has no points yet may come without a total.
        cache = { owner, info: { ...info, total: info.total ?? 0 } };
        callback?.(cache.info);
      },
      refused: failed,
    }),
    error: failed,
  });
}

/** A second tap must not claim the same points again. */
const underway = new WeakSet<PointsTask>();

/** Reports a task as done (status 0) or claims its points (status 1); the key 0 is the daily sign-in. */
export function manageIntegralData(key: string | number, status = 0, report: PointsReport = {}) {
  const points = cachedPoints();
  if (!points?.currentDayList) {
    getIntegralData(true, (info) => info.currentDayList && manageIntegralData(key, status, report));
    return;
  }
  const done = () => eventBus.emit('integralInfo');
  const task =
    key === 0
      ? points.signin
      : points.currentDayList.find(
          (each) => Number(each.status) === status && (each.directModule === key || each.module === key),
        );
  if (!task) return done();
  if (underway.has(task)) return;
  underway.add(task);
  /** Perhaps the points were claimed on another phone, or by a try whose answer was lost: the server knows. */
  const failed = () => {
    underway.delete(task);
    getIntegralData(true, done, done);
  };
  const { useTime = 0, integral } = report;
  const query = `?type=${status}&module=${task.module}&useTime=${useTime}`;
  requestFace.sendPost({
    url: IntegralApi.pickIntegral + query,
    success: businessReply({
      changes: true,
      mayLackState: true,
      accepted() {
        underway.delete(task);
        changes += 1;
        task.status = status + 1;
        if (status === 1) points.total += key === 0 ? 3 : (integral ?? Number(task.integral ?? 0));
        // Loaded anew meanwhile, perhaps without it.
        if ((cachedPoints() ?? points) !== points) return void getIntegralData(true, done, done);
        done();
      },
      refused: failed,
    }),
    error: failed,
  });
}
