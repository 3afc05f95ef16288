import { scenesOf } from '@app/services/sceneRouter';

export const externalScenes = scenesOf('tabAddressBook', [
  {
    key: 'externalContact',
    title: '外部联系人',
    component: () => import('./list/ExternalContactPage').then((m) => m.ExternalContactPage),
  },
  {
    key: 'searchContact',
    title: '搜索',
    component: () => import('./list/SearchContactPage').then((m) => m.SearchContactPage),
  },
  {
    key: 'kvzscreeningList',
    title: '筛选列表',
    component: () => import('./list/FilteredContactsPage').then((m) => m.FilteredContactsPage),
  },
  {
    key: 'kvzcontactDetails',
    title: '联系人详情',
    component: () => import('./ContactDetailPage').then((m) => m.ContactDetailPage),
  },
  {
    key: 'createrContact',
    title: '新建联系人',
    component: () => import('./form/ContactFormPage').then((m) => m.ContactFormPage),
  },
  {
    key: 'sobileAddressBook',
    title: '手机通讯录导入联系人',
    component: () => import('./form/PhoneImportPage').then((m) => m.PhoneImportPage),
  },
  {
    key: 'contactLabel',
    title: '标签',
    component: () => import('./labels/ContactLabelPage').then((m) => m.ContactLabelPage),
  },
  {
    key: 'screeningContact',
    title: '筛选',
    component: () => import('./labels/LabelFilterPage').then((m) => m.LabelFilterPage),
  },
]);
