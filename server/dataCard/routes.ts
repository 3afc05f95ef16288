/*
 * Answers sales questions for a company or one of its projects from a fixed table. Each figure
 * handler lets sizeOf add up the sizes of the projects that match the request, then multiplies its
 * base numbers by that sum. A project code takes precedence over the company code, and nothing is
 * stored between calls.
 */
import { type Feature, ok } from '../types';

interface Project {
  oguCode: string;
  oguName: string;
  mergeProjectCode: string;
  mergeProjectName: string;
  minLevel: number;
  /** How much is sold there, compared with the others. */
  size: number;
}

const project = (
  oguCode: string,
  oguName: string,
  code: string,
  name: string,
  size: number,
  minLevel = 2,
): Project => ({
  oguCode,
  oguName,
  mergeProjectCode: code,
  mergeProjectName: name,
  minLevel,
  size,
});

const projects = [
  project('HZ', '杭州公司', 'HZ01', '岚峰·滨江中心', 1.4, 1),
  project('HZ', '杭州公司', 'HZ02', '岚峰·云栖里', 0.8),
  project('HZ', '杭州公司', 'HZ03', '岚峰·未来科技城', 1.1),
  project('NJ', '南京公司', 'NJ01', '岚峰·玄武府', 0.9),
  project('NJ', '南京公司', 'NJ02', '岚峰·河西印', 1.2),
  project('CD', '成都公司', 'CD01', '岚峰·锦江天境', 0.7),
];

/** The whole organisation counts all its projects. */
const sizeOf = ({ OguCode, MargeProjectCode }: Record<string, string>) =>
  projects
    .filter(({ oguCode, mergeProjectCode }) =>
      MargeProjectCode ? mergeProjectCode === MargeProjectCode : oguCode === OguCode,
    )
    .reduce((sum, { size }) => sum + size, 0);

const dataCard: Feature = ({ on }) => {
  // The size is taken out of each record because it serves only the scaling here.
  on('TROfficeApi', 'POST DataCard/GetUserOguInfo', () => ok(projects.map(({ size, ...record }) => record)));
  on('TROfficeApi', 'POST DataCard/GetDailyIncomingData', ({ body }) => {
    const size = sizeOf(body);
    // HZ01 has size 1.4 and gives 45, 25, 34 and 15. Codes that match no project give size 0, and
    // so zeros.
    const [first, again, visit, revisit] = [32, 18, 24, 11].map((count) => Math.round(count * size));
    // The totals add the rounded counts, so they agree with the parts shown beside them: 45 + 25 =
    // 70 calls for HZ01.
    const figures = {
      firstCallCustomerNum: first,
      callCustomerNum: again,
      firstVisitCustomerNum: visit,
      visitCustomerNum: revisit,
      allCallCustomerNum: first + again,
      allVisitCustomerNum: visit + revisit,
    };
    return ok([figures]);
  });
  on('TROfficeApi', 'POST DataCard/GetDailyData', ({ body }) => {
    const size = sizeOf(body);
    const figures = {
      subscribeAmount: 18_600_000 * size,
      subscribeAmountJ: 16_200_000 * size,
      signAmount: 12_400_000 * size,
      signAmountJ: 11_900_000 * size,
      recAmountJ: 9_300_000 * size,
      subscribeSets: 6 * size,
      signSets: 4 * size,
    };
    return ok([figures]);
  });
  on('TROfficeApi', 'POST DataCard/GetMonthData', ({ body }) => {
    const size = sizeOf(body);
    // The two rates are not scaled: with the 3.3 of the whole HZ company, 0.82 would grow to about
    // 2.7.
    const figures = {
      mSubscribeAmount: 342_000_000 * size,
      mSubscribeAmountJ: 318_000_000 * size,
      mSignAmount: 276_000_000 * size,
      mSignAmountJ: 261_000_000 * size,
      mRecAmountJ: 204_000_000 * size,
      mSaleRate: 0.82,
      mRecRate: 0.74,
    };
    return ok([figures]);
  });
};
export default dataCard;
