import { rowsOf } from '@app/components/form';
import { SupplyInvestApi } from '@app/services/api/SupplyInvestApi';
import { ask, type Refusal } from '@app/services/request/ask';
import { type Needed, photos, saysNo, type Values } from '../form/InvestForm';
import { SERVICES } from '../records';
import { EntriesStep, type EntryKind } from './EntriesStep';
import type { Entry } from './entries';

const { choice } = rowsOf<Values>();
const isNecessary = true;

const needed: readonly Needed[] = [
  ['contractName', '请选择合同名称'],
  ['fullScenePics', '请上传全景现场照片'],
  ['kpiDetailPICS', '请上传业绩细部照片'],
  ['kpiWorkingPics', '请上传考察人员业绩考察现场工作照片'],
  ['kpiInvestWorkingTogetherPics', '请上传考察人员项目现场合照'],
];

const shortRows = (prefix: string) => [
  photos(`${prefix}fullScenePics`, '全景现场照片'),
  photos(`${prefix}kpiDetailPICS`, '业绩细部照片'),
];

const rowsWith = (contracts: readonly string[]) => (prefix: string) => [
  choice(`${prefix}contractName`, '合同名称', { options: contracts }),
  photos(`${prefix}fullScenePics`, '全景现场照片', { isNecessary }),
  photos(`${prefix}kpiDetailPICS`, '业绩细部照片', { isNecessary }),
  photos(`${prefix}kpiDetailBadPICS`, '业绩细部较差质量或安全文明照片', { fileName: '质量文明照片' }),
  photos(`${prefix}kpiWorkingPics`, '考察人员业绩考察现场工作照片', {
    fileName: '现场工作照片',
    isNecessary,
  }),
  photos(`${prefix}kpiInvestWorkingTogetherPics`, '考察人员项目现场合照(体现项目标识)', {
    fileName: '现场合照',
    isNecessary,
  }),
];

/** Visits to the sites of the contracts that the first step has recorded, each to another one. */
abstract class SiteVisitStep extends EntriesStep {
  protected abstract url: string;
  protected abstract submitUrl: string;
  /** Without contracts of their own, and nothing is asked for. */
  protected isShort = false;
  private contracts?: string[];

  protected get kinds(): readonly EntryKind[] {
    const kind = { list: 'data', title: '考察业绩', addText: '添加考察业绩', least: 1 };
    if (this.isShort) return [{ ...kind, rows: shortRows, needed: [] }];
    return [{ ...kind, rows: rowsWith(this.contracts ?? []), needed }];
  }

  protected async fetchLists() {
    const { ids, mark } = this;
    const reply = await ask<{ data?: Entry[] }>({ url: this.url, body: ids });
    this.contracts ??= await ask<string[]>({ url: SupplyInvestApi.contracts, body: { ...ids, mark } }).catch(
      (refusal: Refusal) => {
        if (!saysNo(refusal)) throw refusal;
        this.toast(refusal.message);
        return [];
      },
    );
    return { data: reply?.data ?? [] };
  }

  protected saveLists({ data }: { data?: Entry[] }) {
    // The picker of others begins at this value.
    const visits = data?.map((visit) => ({ ...visit, pickedValue: [visit.contractName ?? ''] }));
    return ask({ url: this.submitUrl, by: 'post', body: { ...this.ids, data: visits } });
  }

  protected fullText(kind: EntryKind) {
    if (!this.contracts?.length) return '请先完善供应商业绩合同信息';
    const isFull = this.entriesOf(kind).length >= this.contracts.length;
    return isFull ? '考察业绩数量不能超过合同数量，请先添加业绩合同' : undefined;
  }

  protected needed(values: Values) {
    const names = this.filled(values).data.map(({ contractName }) => contractName);
    const isRepeated = (name: string) => names.indexOf(name) !== names.lastIndexOf(name);
    return super
      .needed(values)
      .flatMap((each): Needed[] =>
        each[0].endsWith('.contractName')
          ? [each, [each[0], '不同考察业绩的合同名称不能重复', isRepeated]]
          : [each],
      );
  }
}

export class ConstructionVisitStep extends SiteVisitStep {
  protected title = '在建业绩考察';
  protected mark = 3;
  protected url = SupplyInvestApi.constructionAchievementsKPI;
  protected submitUrl = SupplyInvestApi.constructionAchievementsKPI_submit;
  protected isShort = this.type === SERVICES;
}

export class CompletedVisitStep extends SiteVisitStep {
  protected title = '已完成业绩考察';
  protected mark = 4;
  protected url = SupplyInvestApi.completeAchievementsKPI;
  protected submitUrl = SupplyInvestApi.completeAchievementsKPI_submit;
}
