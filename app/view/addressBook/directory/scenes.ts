import { scenesOf } from '@app/services/sceneRouter';

export const directoryScenes = scenesOf('tabAddressBook', [
  {
    key: 'addressHomes',
    title: '通讯录首页',
    component: () => import('./AddressBookTabPage').then((m) => m.AddressBookTabPage),
  },
  {
    key: 'addressBookTree',
    title: '通讯录树',
    component: () => import('./OrganizationTreePage').then((m) => m.OrganizationTreePage),
  },
  {
    key: 'addressBookDetail',
    title: '通讯录详情',
    component: () => import('./PersonDetailPage').then((m) => m.PersonDetailPage),
  },
  {
    key: 'addressBookSearch',
    title: '通讯录搜索',
    component: () => import('./AddressSearchPage').then((m) => m.AddressSearchPage),
  },
  {
    key: 'myDepartment',
    title: '我的部门',
    component: () => import('./MyDepartmentPage').then((m) => m.MyDepartmentPage),
  },
  {
    key: 'myLabel',
    title: '我的标签',
    component: () => import('../label/MyLabelPage').then((m) => m.MyLabelPage),
  },
  {
    key: 'organizationalStructure',
    title: '组织架构',
    component: () => import('./OrganizationRootPage').then((m) => m.OrganizationRootPage),
  },
]);
