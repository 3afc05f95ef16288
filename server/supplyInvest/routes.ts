/*
 * Serves the app's supplier investigations: the lists, the forms per supplier and industry, the
 * pictures and the final submission. Most calls pass through withCode, which looks among the
 * user's own investigations and turns away changes to finished ones, and many then through
 * withIndustry, which picks the industry within it. The handlers change the found objects in
 * place, and that is how a save is kept. Whether a step is complete is worked out from the data at
 * each request.
 */
import { filesOf, keepFile } from '../fileStore/store';
import { type Call, type Feature, ok, refuse } from '../types';
import {
  type Entry,
  GOODS,
  type Industry,
  type Investigation,
  investigationsOf,
  newEntry,
  SERVICES,
} from './investigations';
import { pictureOf } from './pictures';

/**
 * Relies on length, so missing values, empty texts and empty lists all count as unfilled. A number
 * has no length and would count as unfilled too, so amounts must be kept as text.
 */
const isFilled = (record: Record<string, any>, fields: string) =>
  fields.split(' ').every((field) => !!record[field]?.length);

/**
 * every() is true for an empty list, so the length check keeps a step without entries from
 * counting as complete.
 */
const areFilled = (entries: Entry[], fields: string) =>
  entries.length > 0 && entries.every((entry) => isFilled(entry, fields));

/**
 * These lists name what is required. Fields such as certificatePics, kpiDetailBadPICS and
 * otherPics are not in them and may stay empty.
 */
const supplierFields =
  'companyLogoPics companyEnvPics businessLicensePics workPics communicatePics groupPics';
const contractFields =
  'contractCover contractSealPics contractName projectName contractTotalPrice projectScale';
const visitFields = 'contractName fullScenePics kpiDetailPICS kpiWorkingPics kpiInvestWorkingTogetherPics';
const factoryFields = 'investScenesPics workingScenesPics produceMachinesPics producingPics storehousePics';

/** Which steps are complete, in the order of the industry's category. */
function statesOf(industry: Industry): boolean[] {
  const { type, constructionAchievements, completeAchievements, evaluation } = industry;
  const isService = type === SERVICES;
  const visited = (visits: Entry[]) => areFilled(visits, isService ? 'fullScenePics' : visitFields);
  // The position tells which step a value belongs to. Works give four values, goods five with the
  // factory before the evaluation, and services three, as they have neither completed visits nor a
  // factory.
  return [
    areFilled([...constructionAchievements, ...completeAchievements], contractFields),
    visited(industry.constructionVisits),
    ...(isService ? [] : [visited(industry.completeVisits)]),
    ...(type === GOODS ? [isFilled(industry.factory, factoryFields)] : []),
    isFilled(
      evaluation,
      isService ? 'investResult' : 'constructionKPIComment completeKPIComment investResult',
    ),
  ];
}

/**
 * Blank entries have an empty contract name and drop out here.
 */
const namesOf = (contracts: Entry[]) => contracts.map(({ contractName }) => contractName).filter(Boolean);

/** Takes a picture out of every list that names it. */
function forget(record: any, imgCode: string) {
  for (const [key, value] of Object.entries<any>(record)) {
    if (Array.isArray(value)) record[key] = value.filter((each) => each?.imgCode !== imgCode);
    // Goes on into record[key], not value, because the list may just have been replaced and
    // changes to the old one would be lost. null is an object to typeof as well, hence the second
    // test.
    if (typeof value === 'object' && value) forget(record[key], imgCode);
  }
}

const supplyInvest: Feature = (routes) => {
  const path = (route: string) => route.replace(' ', ' SupplierV2/SupplierInspectForMobile/');
  const on = (route: string, handler: (call: Call) => unknown) =>
    routes.on('SupplyDomain', path(route), handler);

  /** For calls about one investigation; those that change it find it open. */
  const withCode = (route: string, handler: (found: Investigation, call: Call) => unknown) =>
    on(route, (call) => {
      const code = call.body?.code ?? call.query.code;
      const found = investigationsOf(call).find((each) => each.code === code);
      if (!found) return refuse('考察任务不存在');
      // Goes by the method, so a new route that changes data has to be a POST to be covered.
      // Reading a finished investigation stays possible.
      if (call.method === 'POST' && found.isDone) return refuse('考察已提交，不能再修改');
      return handler(found, call);
    });

  // Builds on withCode, so its refusals come first, and the industry is sought within that one
  // investigation.
  const withIndustry = (route: string, handler: (industry: Industry, call: Call) => unknown) =>
    withCode(route, ({ industries }, call) => {
      const code = call.body?.industryCode ?? call.query.industryCode;
      const industry = industries.find(({ industryCode }) => industryCode === code);
      return industry ? handler(industry, call) : refuse('行业领域不存在');
    });

  on('GET todoList', (call) => {
    const isDone = call.query.type === '1';
    const rows = investigationsOf(call).filter((each) => each.isDone === isDone);
    // A missing, zero or unreadable size becomes 10. Pages count from 0: index 1 starts at row 10,
    // so twelve finished investigations leave two for the second page.
    const size = Number(call.query.pageSize) || 10;
    const from = (Number(call.query.pageIndex) || 0) * size;
    const data = rows.slice(from, from + size).map(({ code, name, state, time, industries }) => ({
      code,
      name,
      state,
      industry: industries.map(({ industryName }) => industryName).join('、'),
      time,
    }));
    // The two lists report their full count under different names, dataCount and total.
    return ok(isDone ? { data, dataCount: rows.length } : { data, total: rows.length });
  });

  // What is taken out by name is either left out of the answer or replaced by a summary; the rest,
  // such as code and address, goes out as stored.
  withCode('GET investionBasicInfo', ({ industries, supplier, isDone, state, time, ...record }) =>
    ok({
      ...record,
      investType: industries.map(({ type }) => type).join(';'),
      basicState: isFilled(supplier, supplierFields),
      industrys: industries.map((industry) => ({
        industryName: industry.industryName,
        industryCode: industry.industryCode,
        type: industry.type,
        states: statesOf(industry),
      })),
    }),
  );

  withCode('GET loadInspectSummary', ({ industries, supplier }, { query }) => {
    const industry = industries.find(({ industryCode }) => industryCode === query.industryCode);
    if (!industry) return refuse('行业领域不存在');
    const { constructionAchievements, completeAchievements } = industry;
    // The parts that a category does not have are null, in line with the steps that statesOf
    // counts for it.
    return ok({
      supplyBasicInfo: supplier,
      supplyKPIContract: { constructionAchievements, completeAchievements },
      constructionAchievementsKPIList: industry.constructionVisits,
      completeAchievementsKPIList: industry.type === SERVICES ? null : industry.completeVisits,
      productFactoryInvest: industry.type === GOODS ? industry.factory : null,
      inspectEvalute: industry.evaluation,
    });
  });

  withCode('POST submit', (found, { body, world }) => {
    if (!body.address) return refuse('考察地点不能为空');
    // From here on withCode refuses every POST for this investigation, a second submit included,
    // and the list of finished ones shows it.
    found.isDone = true;
    found.investedAddress = body.address;
    found.time = world.now().toISOString();
    return ok();
  });

  // code comes last so that a value saved with the supplier cannot replace it.
  withCode('GET supplyBasicInfo', ({ code, supplier }) => ok({ ...supplier, code }));
  withCode('POST supplyBasicInfo_submit', (found, { body }) => {
    // Replaces the whole record, so a field missing from the body is gone afterwards.
    found.supplier = body;
    return ok();
  });

  withCode('POST uploadPic', async (_, call) => {
    const { path = '', fileName } = call.body;
    // The s flag lets the content run over line breaks. When nothing matches, the empty array
    // leaves base64 undefined and the upload is refused.
    const [, base64] = /^data:image\/\w+;base64,(.+)$/s.exec(path) ?? [];
    if (!base64 || !fileName) return refuse('图片上传失败');
    const file = new File([Buffer.from(base64, 'base64')], 'photo.jpg', { type: 'image/jpeg' });
    // The id from keepFile becomes the picture's code, by which deletPic can find it later.
    return ok(pictureOf(call, await keepFile(call.world, file)));
  });
  // The call names a picture and no investigation, so withCode does not fit and isDone is tested
  // in the loop.
  on('POST deletPic', (call) => {
    const { id } = call.body ?? {};
    // The result of delete doubles as the check that the picture was there.
    if (!filesOf(call.world).delete(id)) return refuse('图片不存在');
    for (const investigation of investigationsOf(call)) if (!investigation.isDone) forget(investigation, id);
    return ok();
  });

  withIndustry('GET supplyKPIContract', ({ constructionAchievements, completeAchievements }) =>
    ok({ constructionAchievements, completeAchievements }),
  );
  withIndustry('POST supplyKPIContract_submit', (industry, { body }) => {
    industry.constructionAchievements = body.constructionAchievements;
    industry.completeAchievements = body.completeAchievements;
    return ok();
  });

  // Pairs the name in the route with the list it reads and replaces; both kinds of visit work
  // alike.
  for (const [name, list] of [
    ['constructionAchievementsKPI', 'constructionVisits'],
    ['completeAchievementsKPI', 'completeVisits'],
  ] as const) {
    withIndustry(`GET ${name}`, (industry) => ok({ data: industry[list] }));
    withIndustry(`POST ${name}_submit`, (industry, { body }) => {
      industry[list] = body.data;
      return ok();
    });
  }

  // mark comes from the query and is text here, while listOf compares numbers from a body.
  withIndustry('GET loadContract', (industry, { query }) =>
    ok(namesOf(query.mark === '4' ? industry.completeAchievements : industry.constructionAchievements)),
  );

  /** The list that a call is about: contracts of two kinds, and the visits to them. */
  const listOf = ({ mark, contractType }: { mark: number; contractType?: number }) => {
    // contractType matters only when the mark is neither 3 nor 4.
    if (mark === 3) return 'constructionVisits';
    if (mark === 4) return 'completeVisits';
    return contractType === 2 ? 'completeAchievements' : 'constructionAchievements';
  };
  withIndustry('POST addPerformanceInfo', (industry, { body }) => {
    industry[listOf(body)].push(newEntry());
    return ok();
  });
  withIndustry('POST delPerformanceInfo', (industry, { body }) => {
    const { achievementCode, contractName, mark } = body;
    // A visit knows its contract by name, so both kinds of visit are searched before a contract is
    // removed. An unnamed contract cannot be linked and skips the check.
    const visits = [...industry.constructionVisits, ...industry.completeVisits];
    if (mark === 2 && contractName && namesOf(visits).includes(contractName))
      return { ...refuse('合同已关联现场考察'), isMatch: true };
    const lists = [
      'constructionAchievements',
      'completeAchievements',
      'constructionVisits',
      'completeVisits',
    ] as const;
    // The code is enough to find the entry, so all four lists are filtered without working out
    // which one holds it.
    for (const list of lists)
      industry[list] = industry[list].filter((entry) => entry.achievementCode !== achievementCode);
    return ok();
  });

  // Their saves name the industry within the record alone.
  for (const [name, part] of [
    ['investmentComment', 'evaluation'],
    ['productFactoryInvest', 'factory'],
  ] as const) {
    // The part is an empty object until its first save, so both codes are added from the query.
    // They come last and win over saved ones.
    withIndustry(`GET ${name}`, (industry, { query: { code, industryCode } }) =>
      ok({ ...industry[part], code, industryCode }),
    );
    withIndustry(`POST ${name}_submit`, (industry, { body }) => {
      // The body is stored with its codes; isFilled looks at the listed fields alone, so they do
      // not affect the states.
      industry[part] = body;
      return ok();
    });
  }
};
export default supplyInvest;
