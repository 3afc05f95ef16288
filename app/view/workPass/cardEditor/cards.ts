import { onDemand } from '../cards/onDemand';
import { registerCard } from '../cards/registry';

registerCard(
  'dataCardFun',
  onDemand(() => import('./DataCard').then((m) => m.DataCard)),
);
registerCard(
  'LearnFun',
  onDemand(() => import('./CourseCard').then((m) => m.CourseCard)),
);
