/*
 * Leads from a flow in the list to the acceptance page that its name stands for. acceptancePageOf
 * picks the page or answers undefined, and openAcceptance then opens it, for flows of type 0 after
 * asking the server for the tender and plan. A name with 复验 makes it a repeated inspection, with
 * nodeState 3 in place of 0.
 */
import { MainApi } from '@app/services/api/MainApi';
import { ask } from '@app/services/request/ask';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { rememberPage } from '@app/services/router/rememberPage';
import type { FlowRecord, FlowType } from './flowRecords';

/** Pages of the site acceptances, by the kind of flow. They belong to an app of their own. */
const projectAcceptanceType: Record<string, string> = {
  重大危险源: 'majorHazardsCheckPage',
  实测实量: 'realMeasureCheckPage',
  关键工序: 'projectAcceptancekeyprocessPage',
  文明施工: 'civilizationAcceptanceDetailPage',
};

/** The page of a flow whose work is an acceptance on a building site. */
export function acceptancePageOf(programName = ''): string | undefined {
  // 关键工序验收 gives 关键工序. The name has to end there, so 关键工序验收（补） does not match, and the empty list
  // leaves kind undefined.
  const [, kind] = /^(.+)(?:验收|复验)$/.exec(programName) ?? [];
  // hasOwn keeps a kind such as "constructor" from finding what objects inherit.
  return kind && Object.hasOwn(projectAcceptanceType, kind) ? projectAcceptanceType[kind] : undefined;
}

interface Parameters {
  tenderCode?: string;
  planningCode?: string;
}

/**
 * The name must be set, as it is for flows that acceptancePageOf has recognised. What is in more
 * comes last and wins over the values here.
 */
function openWith(page: string, { programName, resourceID }: FlowRecord, more: Record<string, unknown>) {
  const isAgain = programName!.includes('复验');
  jumpToPage(page, {
    title: programName,
    resourceID,
    pageType: isAgain ? 'fuyan' : 'yanshou',
    isAbarbeitung: isAgain,
    isNewCreate: false,
    nodeState: isAgain ? 3 : 0,
    offline: false,
    isOffline: false,
    onSendFinish: () => {},
    ...more,
  });
}

export function openAcceptance(page: string, flow: FlowRecord, flowType: FlowType) {
  const { resourceID, programName = '' } = flow;
  if (programName.includes('实测实量'))
    void import('./acceptance/store').then(({ DataInit, RMeasureTableCreate }) => {
      // Nothing waits for the tables: the page may open while they are still being created.
      DataInit.initDBTable();
      RMeasureTableCreate.createRealMeasureTable();
    });
  // Other lists need no request: the page gets blanks for tender and plan, and flowDisable.
  if (flowType !== 0) {
    return openWith(page, flow, {
      selectTenderInfo: { tenderCode: '' },
      offlineFlowType: 'Send',
      flowDisable: true,
      planningCode: '',
      PlanningCode: '',
      timeInfo: '',
    });
  }
  const isHere = rememberPage();
  ask<Parameters>({ url: MainApi.urlForFlowDetail, by: 'post', body: { resourceID }, isBare: true }).then(
    (parameters) => {
      // The user may have gone elsewhere during the request; a late answer must not open a page
      // over that.
      if (!isHere()) return;
      const { tenderCode, planningCode } = parameters ?? {};
      openWith(page, flow, {
        selectTenderInfo: { tenderCode },
        planningCode,
        PlanningCode: planningCode,
        timeInfo: '2018-01',
        flowType: programName.includes('复验') ? 'fuyan' : 'yanshou',
      });
    },
    // The flow stays in the list, where the next tap tries again.
    () => {},
  );
}
