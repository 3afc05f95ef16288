import { bases } from './bases';

const { TROfficeApi } = bases;

export const TaskManageApi = {
  createTask: `${TROfficeApi}TaskManage/Save`,
  getCopyPerson: `${TROfficeApi}TaskManage/GetCopyPersonList?code=`,
  changeTaskState: `${TROfficeApi}TaskManage/ChangeTaskState`,
  getTaskList: `${TROfficeApi}TaskManage/GetTaskList`,
  tsakSearch: `${TROfficeApi}TaskManage/TsakSearch`,
  getDetail: `${TROfficeApi}TaskManage/GetTaskDetails`,
  getMessageList: `${TROfficeApi}TaskManage/TaskMessageList`,
  taskCancel: `${TROfficeApi}TaskManage/TaskCancel`,
  removeTask: `${TROfficeApi}TaskManage/RemoveTask`,
  taskAddMessage: `${TROfficeApi}TaskManage/TaskAddMessage`,
} as const;
