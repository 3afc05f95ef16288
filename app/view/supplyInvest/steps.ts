import { basicUtils } from '@app/components/base';
import type { Kept } from '@app/components/form/KeptEntries';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { draftOf } from '@app/services/storage/draft';
import { GOODS, type InvestParam, SERVICES, WORKS } from './records';

export type InvestScene =
  'kPIContract' | 'constructorKPI' | 'completeKPI' | 'productInvestInfo' | 'investComment';

/** The steps as the hub names them. */
export const stepTitles: Record<InvestScene, string> = {
  kPIContract: '供应商业绩合同',
  constructorKPI: '在建业绩现场考察',
  completeKPI: '已完成业绩现场考察',
  productInvestInfo: '生产工厂考察',
  investComment: '考察评价汇总',
};

const byType: Record<string, readonly InvestScene[]> = {
  [WORKS]: ['kPIContract', 'constructorKPI', 'completeKPI', 'investComment'],
  [SERVICES]: ['kPIContract', 'constructorKPI', 'investComment'],
  [GOODS]: ['kPIContract', 'constructorKPI', 'completeKPI', 'productInvestInfo', 'investComment'],
};

/** What is looked into for an industry of this category, in order. */
export const stepsOf = (type = '') => byType[type] ?? [];

/** The ways between the hub and the steps. */
export const investStepNavigator = {
  handleJump: (scenes: InvestScene) => basicUtils.router.jumpToPage('commonPageInvest', { scenes }),

  /** The steps before and after one. */
  jumpPopPage(scenes: InvestScene): { pop?: InvestScene; next?: InvestScene } {
    const steps = globals.investRouterName ?? [];
    const at = steps.indexOf(scenes);
    return at < 0 ? {} : { pop: steps[at - 1], next: steps[at + 1] };
  },

  /** Leaves a form without saving it, if the user agrees: to the hub, or as the callback says. */
  async jumpPop(callback: () => void = backToHub) {
    const isAgreed = await basicUtils.confirmed('返回后最新填写的内容不会被保存，是否确认返回', {
      confirm: '返回',
      cancel: '不返回',
    });
    if (isAgreed) callback();
  },

  /** Leaves one that was saved. */
  submitPop: () => backToHub(),
};

function backToHub() {
  basicUtils.router.jumpPopTo('supplyInvestInfo');
  eventBus.emit('refreshSupplyInvestInfo');
}

/** A form and what it is about, as its draft knows it. */
export interface OpenForm extends InvestParam {
  /** Absent: the supplier's own record. */
  scenes?: InvestScene;
  /** For that one. */
  industrys?: string;
}

export const FORM_DRAFT = 'supplyInvestForm';
const LAST_FORM = 'supplyInvestLastForm';

/** Of which a form's draft is. */
export const subjectOf = (form: OpenForm) => JSON.stringify(form);

export const noteForm = (form: OpenForm) =>
  globals.storageUtil.setPersonalValue(LAST_FORM, form).catch(() => {});

/** The form that was open when the app came to its end, if something unsaved stands in it. */
export async function interruptedForm(): Promise<OpenForm | undefined> {
  const form = await globals.storageUtil.getPersonalValue<OpenForm>(LAST_FORM).catch(() => undefined);
  if (!form) return undefined;
  const draft = draftOf<Kept<object>>(FORM_DRAFT);
  draft.isOf(subjectOf(form));
  const kept = await draft.read();
  draft.leave();
  return kept && Object.keys(kept.entries).length ? form : undefined;
}

export function openForm({ scenes, industrys, ...param }: OpenForm) {
  globals.investParam = param;
  if (!scenes) return basicUtils.router.jumpToPage('supplyerBasicInfo', { code: param.code, industrys });
  globals.investRouterName = stepsOf(param.typeInvest);
  return investStepNavigator.handleJump(scenes);
}
