import { GoalCard } from './GoalCard';
import { NewsCard } from './NewsCard';
import { onDemand } from './onDemand';
import { ProcessCard } from './ProcessCard';
import { registerCard } from './registry';
import { ScheduleCard } from './ScheduleCard';
import { TaskCard } from './TaskCard';

// What a new user's column shows comes with the tab, which is fetched behind the sign-in.
registerCard('processFun', ProcessCard);
registerCard('scheduleViewFun', ScheduleCard);
registerCard('taskManageFun', TaskCard);
registerCard('IntegralFun', GoalCard);
registerCard('newsFun', NewsCard);

registerCard(
  'workReportFun',
  onDemand(() => import('./WorkReportCard').then((m) => m.WorkReportCard)),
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
  'usageCardFun',
  onDemand(() => import('./UsageStatisticsCard').then((m) => m.UsageStatisticsCard)),
);

// The cards of the neighbouring folders make themselves known in a file of this name, too.
import.meta.glob('../*/cards.ts', { eager: true });
