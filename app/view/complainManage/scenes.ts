/*
 * Registers the scenes of complaint management, each with a key, a title and a loader for its
 * page. Pages are imported when their loader is called, so listing them here pulls none of them
 * in. Other code opens a scene by its key, which makes the keys a contract with those callers.
 * Several keys share a page class where adding and editing look alike.
 */
import { scenesOf } from '@app/services/sceneRouter';

/**
 * Each call runs import() again, but a module is evaluated once, so scenes of the same module
 * share it.
 */
const editors = () => import('./editors/TaskEditPage');
const spaces = () => import('./editors/SpaceLayoutPage');
const records = () => import('./records/pages');
const lists = () => import('./records/RecordListPage');

/**
 * Keys must match the callers letter by letter, odd spellings included: the complaint list and the
 * `scene` fields of the record tables hold them as plain strings.
 */
export const complainManageScenes = scenesOf('complainManage', [
  {
    key: 'cmList',
    title: '投诉管理列表',
    panHandlers: null,
    component: () => import('./list/ComplaintListPage').then((m) => m.ComplaintListPage),
  },
  {
    key: 'cmHome',
    needsSubject: true,
    title: '主页',
    // Opened from the complaint list for each sourceType other than 2.
    component: () => import('./home/ComplaintHomePage').then((m) => m.ComplaintHomePage),
  },
  {
    key: 'cmAdd',
    needsSubject: true,
    title: '任务新增',
    component: () => editors().then((m) => m.ResidentialTaskPage),
  },
  {
    key: 'cmEdit',
    needsSubject: true,
    title: '任务编辑',
    // The same class as for cmAdd, so a change to that page affects adding and editing alike.
    component: () => editors().then((m) => m.ResidentialTaskPage),
  },
  {
    key: 'cmAssign',
    needsSubject: true,
    title: '任务分配',
    component: () => import('./assign/TaskAssignPage').then((m) => m.TaskAssignPage),
  },
  {
    key: 'cmInformation',
    needsSubject: true,
    title: '投诉信息',
    component: () => records().then((m) => m.InformationPage),
  },
  {
    key: 'cmRecord',
    needsSubject: true,
    title: '相关记录',
    // Lists the residential kinds; a tap there leads on to the four residential detail scenes.
    component: () => lists().then((m) => m.RecordListPage),
  },
  { key: 'cMSpaceLayoutList', title: '空间布局', component: () => spaces().then((m) => m.SpaceLayoutPage) },
  {
    key: 'communicationRecord',
    needsSubject: true,
    title: '沟通记录详情',
    // Reached from a record in the list, which hands over its code and the complaint. The page
    // needs both to build its request.
    component: () => records().then((m) => m.CommunicationPage),
  },
  {
    key: 'compliantUpdateRecord',
    needsSubject: true,
    title: '投诉升级记录详情',
    // The key has to equal the scene of the 投诉升级 kind in the record list.
    component: () => records().then((m) => m.UpgradePage),
  },
  {
    key: 'projectRecord',
    needsSubject: true,
    title: ' 工程实施记录详情',
    component: () => records().then((m) => m.ProjectPage),
  },
  {
    key: 'consultAdviceRecord',
    needsSubject: true,
    title: '征询专业意见记录详情',
    component: () => records().then((m) => m.AdvicePage),
  },
  {
    key: 'commercialRecord',
    needsSubject: true,
    title: '商写相关记录列表',
    // The subclass with the commercial kinds, from the same module as cmRecord.
    component: () => lists().then((m) => m.CommercialRecordListPage),
  },
  {
    key: 'commercialInformation',
    needsSubject: true,
    title: '商写投诉信息',
    component: () => records().then((m) => m.CommercialInformationPage),
  },
  {
    key: 'communicationCommercial',
    needsSubject: true,
    title: '沟通沟通记录详情',
    // The commercial detail scenes have pages of their own, since their fields and the name of the
    // code in the request differ.
    component: () => records().then((m) => m.CommercialCommunicationPage),
  },
  {
    key: 'consultAdviceCommercial',
    needsSubject: true,
    title: '商写咨询专业意见记录详情',
    component: () => records().then((m) => m.CommercialAdvicePage),
  },
  {
    key: 'serviceRecordCommercial',
    needsSubject: true,
    title: '商写服务记录详情',
    component: () => records().then((m) => m.CommercialServicePage),
  },
  {
    key: 'commercialAdd',
    needsSubject: true,
    title: '商写服务记录详情',
    component: () => editors().then((m) => m.CommercialTaskPage),
  },
  {
    key: 'commercialEdit',
    needsSubject: true,
    title: '商写服务记录详情',
    // Shares its class with commercialAdd.
    component: () => editors().then((m) => m.CommercialTaskPage),
  },
  {
    key: 'cmHomeNotOnLine',
    needsSubject: true,
    title: '未上线主页',
    // The list opens this one when sourceType is 2, with the same itemData that cmHome gets.
    component: () => import('./home/NotOnlineHomePage').then((m) => m.NotOnlineHomePage),
  },
  {
    key: 'cmAddNotOnLine',
    needsSubject: true,
    title: '未上线新增任务',
    component: () => editors().then((m) => m.NotOnlineTaskPage),
  },
  {
    key: 'cmSpaceLayoutListNot',
    title: '未上线空间布局',
    // Comes from the same module as cMSpaceLayoutList but uses another class.
    component: () => spaces().then((m) => m.SingleSpaceLayoutPage),
  },
  {
    key: 'cmInformationNot',
    needsSubject: true,
    title: '未上线投诉信息',
    // Shows the same sections as cmInformation, filled from another endpoint.
    component: () => records().then((m) => m.NotOnlineInformationPage),
  },
  {
    key: 'cmEditNotOnLine',
    needsSubject: true,
    title: '未上线任务编辑',
    component: () => editors().then((m) => m.NotOnlineTaskPage),
  },
]);
