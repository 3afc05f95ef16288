export { isCreator, type TaskRecord, tellOfTasks } from './tasks';
export { assignmentText, deadlineColor, deadlineText, priorityLabel } from './taskTexts';

export const loadTaskLists = () => import('./list/TaskListPage').then((m) => m.TaskListPage);
