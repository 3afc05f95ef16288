export const addressBook = {
  abHomeTab1: '组织架构',
  abHomeTab2: '我的联系人',
  abHomeTab3: '我的部门',
  naviTitle: '通讯录',
  abSearchPlaceholder: '请输入你要查找的姓名或电话号码',
  abSearchButton: '搜索',
};
