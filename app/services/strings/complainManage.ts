export const complainManage = {
  CMManage: '投诉管理',
  CMUntreated: '未处理',
  CMHandled: '处理中',
  CMHome: '投诉管理',
  CMAdd: '新增任务',
  CMAssign: '任务分配',
  CMRecord: '相关记录',
  CMDetail: '相关记录详情',
  CMInformation: '投诉信息',
};
