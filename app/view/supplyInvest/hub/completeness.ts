import { GOODS, type InvestDetail, SERVICES } from '../records';

const supplierPictures = [
  'companyLogoPics',
  'companyEnvPics',
  'businessLicensePics',
  'workPics',
  'communicatePics',
  'groupPics',
];
const contractFields = ['contractCover', 'contractSealPics', 'contractName', 'projectName'];
const contractNumbers = ['contractTotalPrice', 'projectScale'];
const visitFields = [
  'contractName',
  'fullScenePics',
  'kpiDetailPICS',
  'kpiWorkingPics',
  'kpiInvestWorkingTogetherPics',
];
const factoryPictures = [
  'investScenesPics',
  'workingScenesPics',
  'produceMachinesPics',
  'producingPics',
  'storehousePics',
];
const comments = ['constructionKPIComment', 'completeKPIComment', 'investResult'];

/** Every field is a text or a list, and not empty. */
const has = (record: object | undefined, fields: readonly string[]) =>
  fields.every((field) => !!(record as Record<string, any> | undefined)?.[field]?.length);

const hasNumbers = (record: object, fields: readonly string[]) =>
  fields.every((field) => {
    const value = (record as Record<string, any>)[field] ?? '';
    return value !== '' && Number(value) !== 0;
  });

/** The first section that keeps an industry of this category from being submitted, as the user is told. */
export function gapIn(detail: InvestDetail, type: string): string | undefined {
  const { supplyBasicInfo, supplyKPIContract, productFactoryInvest, inspectEvalute } = detail;
  const { constructionAchievements = [], completeAchievements = [] } = supplyKPIContract ?? {};
  const { constructionAchievementsKPIList = [], completeAchievementsKPIList = [] } = detail;
  const isService = type === SERVICES;

  if (!has(supplyBasicInfo, supplierPictures)) return '请先完善供应商基本信息';
  const contracts = [...constructionAchievements, ...completeAchievements];
  if (!contracts.every((each) => has(each, contractFields) && hasNumbers(each, contractNumbers)))
    return '请先完善供应商业绩合同信息';
  if (!isService && !constructionAchievementsKPIList.every((visit) => has(visit, visitFields)))
    return '请先完善在建业绩现场考察信息';
  if (!isService && !completeAchievementsKPIList.every((visit) => has(visit, visitFields)))
    return '请先完善已完成业绩现场考察信息';
  if (type === GOODS && productFactoryInvest && !has(productFactoryInvest, factoryPictures))
    return '请先完善生产工厂考察信息';
  if (inspectEvalute && !has(inspectEvalute, isService ? ['investResult'] : comments))
    return '请先完善考察评价汇总信息';
  return undefined;
}
