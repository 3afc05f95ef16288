import { globals } from '@app/services/globals';
import type { SceneEntry, SubSceneEntry } from '@app/services/sceneRouter/types';
import { assetInventoryScenes } from '@app/view/assetInventory/scenes';
import { capitalInfoChartScenes } from '@app/view/capitalInfoChart/scenes';
import { complainManageScenes } from '@app/view/complainManage/scenes';
import { customerResearchScenes } from '@app/view/customerResearch/scenes';
import { deliveryCheckBuildScenes } from '@app/view/deliveryCheckBuild/scenes';
import { deliveryCheckRoomScenes } from '@app/view/deliveryCheckRoom/scenes';
import { demoListScenes } from '@app/view/demoList/scenes';
import { faceEntryScenes } from '@app/view/faceEntry/scenes';
import { figureScheduleScenes } from '@app/view/figureSchedule/scenes';
import { marketingDailyReportScenes } from '@app/view/marketingDailyReport/scenes';
import { planManageScenes } from '@app/view/planManage/scenes';
import { quellinWebFlowEntries } from '@app/view/quellinWebFlow/scenes';
import { scanCodeAndOcrScenes } from '@app/view/scanCodeAndOcr/scenes';
import { scheduleManageScenes } from '@app/view/scheduleManage/scenes';
import { specificPlanManageScenes } from '@app/view/specificPlanManage/scenes';
import { supplyInvestScenes } from '@app/view/supplyInvest/scenes';
import { tabVodOrorScenes } from '@app/view/tabVodOror/scenes';
import { taskManageScenes } from '@app/view/taskManage/scenes';
import { vacationScenes } from '@app/view/vacation/scenes';
import { workReportScenes } from '@app/view/workReport/scenes';

const entries: SubSceneEntry[] = [
  ...demoListScenes,
  ...quellinWebFlowEntries,
  ...deliveryCheckRoomScenes,
  ...taskManageScenes,
  ...planManageScenes,
  ...customerResearchScenes,
  ...workReportScenes,
  ...faceEntryScenes,
  ...tabVodOrorScenes,
  ...specificPlanManageScenes,
  ...scheduleManageScenes,
  ...vacationScenes,
  ...complainManageScenes,
  ...assetInventoryScenes,
  ...scanCodeAndOcrScenes,
  ...marketingDailyReportScenes,
  ...figureScheduleScenes,
  ...deliveryCheckBuildScenes,
  ...supplyInvestScenes,
  ...capitalInfoChartScenes,
];

/** Scenes of the plain record lists; an entry without key or page gives none. */
export function toScenes(list: SubSceneEntry[]): SceneEntry[] {
  return list.flatMap(({ key, comp, moduleName = '', title = '', ...rest }) => {
    if (key && comp) return [{ ...rest, key, component: comp, moduleName, title }];
    globals.publicToast?.log(`路由参数不足，请检查${JSON.stringify({ key, moduleName, title })}`);
    return [];
  });
}

export const subSceneRegistry: SceneEntry[] = toScenes(entries);
