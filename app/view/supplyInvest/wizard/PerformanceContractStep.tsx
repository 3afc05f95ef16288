import { type FormField, rowsOf } from '@app/components/form';
import { Images } from '@app/components/images';
import type { ScanRequest } from '@app/components/scanner/records';
import { SupplyInvestApi } from '@app/services/api/SupplyInvestApi';
import { ask, Refusal } from '@app/services/request/ask';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { photos, type Values } from '../form/InvestForm';
import { WORKS } from '../records';
import { EntriesStep, type EntryKind } from './EntriesStep';
import { type Entry, numbered } from './entries';

const { text, long } = rowsOf<Values>();
const required = true;
const isNecessary = true;

function readContract(callback: (name: string) => void) {
  const request: ScanRequest = { scenes: 'kPIContract', title: '合同扫描', data: 3, callback };
  jumpToPage('ScanCodeOCRPage', request);
}

const name = (prefix: string) =>
  text(`${prefix}contractName`, '合同名称', {
    required,
    placeholder: '请识别或输入合同名称',
    pick: { icon: Images.scanning.source, name: '识别合同名称', open: readContract },
  });
const price = (prefix: string) =>
  text(`${prefix}contractTotalPrice`, '合同总价', { required, keyboardType: 'numeric', unit: '万元' });
const project = (prefix: string) => text(`${prefix}projectName`, '项目名称', { required });
const scale = (prefix: string) =>
  text(`${prefix}projectScale`, '项目规模', { required, keyboardType: 'numeric', unit: '万平方米' });

const contractPhotos = (prefix: string, stage: string) => [
  photos(`${prefix}contractCover`, '合同封面照片', { fileName: `合同封面照片(${stage})`, isNecessary }),
  photos(`${prefix}contractSealPics`, '合同盖章页照片', {
    fileName: `合同盖章页照片(${stage})`,
    isNecessary,
  }),
];

const agreements = [
  ['firstCooperationAgreement', '一', 1],
  ['secondCooperationAgreement', '二', 2],
] as const;

/** With the country's largest developers. */
function agreementRows(prefix: string): FormField<Values>[] {
  const groups = agreements.map(([field, number, at]) => {
    const cover = photos(`${prefix}${field}.cooperationAgreementCoverPics`, '封面照片', {
      fileName: `合作协议${number}封面照片`,
    });
    const seal = photos(`${prefix}${field}.cooperationAgreementSealPics`, '盖章页照片', {
      fileName: `合作协议${number}盖章照片`,
    });
    return [{ ...cover, group: `近三年全国TOP30房企战略合作协议-${at}` }, seal];
  });
  const rows = groups.flat();
  const names = long(`${prefix}topThirtyEnterpriseIntroduction`, '全国TOP30房企简称', {
    required,
    isCounted: true,
    maxLength: 150,
    isShown: (values) => rows.some(({ key }) => values[key]?.length),
  });
  return [...rows, names];
}

const missing = (stage: string) =>
  ({
    contractCover: `请上传${stage}合同封面照片`,
    contractSealPics: `请上传${stage}合同盖章页照片`,
    contractName: `请填写${stage}合同名称`,
    projectName: `请填写${stage}项目名称`,
    contractTotalPrice: `请填写${stage}合同总价`,
    projectScale: `请填写${stage}项目规模`,
  }) as const;

const underConstruction = Object.entries(missing('在建业绩'));
const completed = Object.entries(missing('已完成业绩'));

const kindsFor = (type?: string): readonly EntryKind[] => [
  {
    list: 'constructionAchievements',
    title: '在建业绩',
    addText: '添加在建业绩',
    contractType: 1,
    most: 5,
    least: type === WORKS ? 2 : 1,
    rows: (prefix) => [
      name(prefix),
      price(prefix),
      project(prefix),
      scale(prefix),
      ...contractPhotos(prefix, '在建'),
    ],
    needed: underConstruction,
  },
  {
    list: 'completeAchievements',
    title: '近三年已完成业绩',
    addText: '添加已完成业绩',
    contractType: 2,
    most: 5,
    least: 1,
    rows: (prefix) => [
      name(prefix),
      project(prefix),
      price(prefix),
      scale(prefix),
      ...contractPhotos(prefix, '已完'),
      ...(type === WORKS ? agreementRows(prefix) : []),
    ],
    // Here the texts are asked for first.
    needed: [...completed.slice(2), ...completed.slice(0, 2)],
  },
];

/** The contracts by which a supplier shows what it can do. */
export class PerformanceContractStep extends EntriesStep {
  protected title = '业绩合同';
  protected mark = 2;
  protected kinds = kindsFor(this.type);

  protected async fetchLists() {
    const data = await ask({ url: SupplyInvestApi.supplyKPIContract, body: this.ids });
    const { constructionAchievements = [], completeAchievements = [] } = data ?? {};
    const none = { firstCooperationAgreement: {}, secondCooperationAgreement: {} };
    return {
      constructionAchievements,
      completeAchievements: completeAchievements.map((contract: Entry) => ({ ...none, ...contract })),
    };
  }

  protected saveLists = (lists: Record<string, Entry[]>) =>
    ask({ url: SupplyInvestApi.supplyKPIContract_submit, by: 'post', body: { ...this.ids, ...lists } });

  protected complete = (lists: Record<string, Entry[]>) =>
    Object.fromEntries(Object.entries(lists).map(([list, contracts]) => [list, numbered(contracts)]));

  protected async removeFromServer(contract: Entry) {
    const { contractName } = contract;
    const reply: any = await super.removeFromServer(contract, { contractName }).catch((refusal: Refusal) => {
      if (refusal.body?.isMatch) return refusal.body;
      throw refusal;
    });
    if (reply?.isMatch) throw new Refusal('请先在现场考察中解除关联的考察，再删除此合同');
  }
}
