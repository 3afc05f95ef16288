import { scenesOf } from '@app/services/sceneRouter';

const editors = () => import('./editors/TaskEditPage');
const spaces = () => import('./editors/SpaceLayoutPage');
const records = () => import('./records/pages');
const lists = () => import('./records/RecordListPage');

export const complainManageScenes = scenesOf('complainManage', [
  {
    key: 'cmList',
    title: '投诉管理列表',
    panHandlers: null,
    component: () => import('./list/ComplaintListPage').then((m) => m.ComplaintListPage),
  },
  {
    key: 'cmHome',
    title: '主页',
    component: () => import('./home/ComplaintHomePage').then((m) => m.ComplaintHomePage),
  },
  { key: 'cmAdd', title: '任务新增', component: () => editors().then((m) => m.ResidentialTaskPage) },
  { key: 'cmEdit', title: '任务编辑', component: () => editors().then((m) => m.ResidentialTaskPage) },
  {
    key: 'cmAssign',
    title: '任务分配',
    component: () => import('./assign/TaskAssignPage').then((m) => m.TaskAssignPage),
  },
  { key: 'cmInformation', title: '投诉信息', component: () => records().then((m) => m.InformationPage) },
  { key: 'cmRecord', title: '相关记录', component: () => lists().then((m) => m.RecordListPage) },
  { key: 'cMSpaceLayoutList', title: '空间布局', component: () => spaces().then((m) => m.SpaceLayoutPage) },
  {
    key: 'communicationRecord',
    title: '沟通记录详情',
    component: () => records().then((m) => m.CommunicationPage),
  },
  {
    key: 'compliantUpdateRecord',
    title: '投诉升级记录详情',
    component: () => records().then((m) => m.UpgradePage),
  },
  { key: 'projectRecord', title: ' 工程实施记录详情', component: () => records().then((m) => m.ProjectPage) },
  {
    key: 'consultAdviceRecord',
    title: '征询专业意见记录详情',
    component: () => records().then((m) => m.AdvicePage),
  },
  {
    key: 'commercialRecord',
    title: '商写相关记录列表',
    component: () => lists().then((m) => m.CommercialRecordListPage),
  },
  {
    key: 'commercialInformation',
    title: '商写投诉信息',
    component: () => records().then((m) => m.CommercialInformationPage),
  },
  {
    key: 'communicationCommercial',
    title: '沟通沟通记录详情',
    component: () => records().then((m) => m.CommercialCommunicationPage),
  },
  {
    key: 'consultAdviceCommercial',
    title: '商写咨询专业意见记录详情',
    component: () => records().then((m) => m.CommercialAdvicePage),
  },
  {
    key: 'serviceRecordCommercial',
    title: '商写服务记录详情',
    component: () => records().then((m) => m.CommercialServicePage),
  },
  {
    key: 'commercialAdd',
    title: '商写服务记录详情',
    component: () => editors().then((m) => m.CommercialTaskPage),
  },
  {
    key: 'commercialEdit',
    title: '商写服务记录详情',
    component: () => editors().then((m) => m.CommercialTaskPage),
  },
  {
    key: 'cmHomeNotOnLine',
    title: '未上线主页',
    component: () => import('./home/NotOnlineHomePage').then((m) => m.NotOnlineHomePage),
  },
  {
    key: 'cmAddNotOnLine',
    title: '未上线新增任务',
    component: () => editors().then((m) => m.NotOnlineTaskPage),
  },
  {
    key: 'cmSpaceLayoutListNot',
    title: '未上线空间布局',
    component: () => spaces().then((m) => m.SingleSpaceLayoutPage),
  },
  {
    key: 'cmInformationNot',
    title: '未上线投诉信息',
    component: () => records().then((m) => m.NotOnlineInformationPage),
  },
  {
    key: 'cmEditNotOnLine',
    title: '未上线任务编辑',
    component: () => editors().then((m) => m.NotOnlineTaskPage),
  },
]);
