import { onDemand } from './onDemand';
import { registerCard } from './registry';

registerCard(
  'processFun',
  onDemand(() => import('./ProcessCard').then((m) => m.ProcessCard)),
);
registerCard(
  'scheduleViewFun',
  onDemand(() => import('./ScheduleCard').then((m) => m.ScheduleCard)),
);
registerCard(
  'workReportFun',
  onDemand(() => import('./WorkReportCard').then((m) => m.WorkReportCard)),
);
registerCard(
  'taskManageFun',
  onDemand(() => import('./TaskCard').then((m) => m.TaskCard)),
);
registerCard(
  'ConferenceListFun',
  onDemand(() => import('./MeetingCard').then((m) => m.MeetingCard)),
);
registerCard(
  'memorandumFun',
  onDemand(() => import('./MemoCard').then((m) => m.MemoCard)),
);
registerCard(
  'IntegralFun',
  onDemand(() => import('./GoalCard').then((m) => m.GoalCard)),
);
registerCard(
  'usageCardFun',
  onDemand(() => import('./UsageStatisticsCard').then((m) => m.UsageStatisticsCard)),
);
registerCard(
  'newsFun',
  onDemand(() => import('./NewsCard').then((m) => m.NewsCard)),
);

// The cards of the neighbouring folders make themselves known in a file of this name, too.
import.meta.glob('../*/cards.ts', { eager: true });
