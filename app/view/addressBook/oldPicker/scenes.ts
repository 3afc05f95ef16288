import { scenesOf } from '@app/services/sceneRouter';

export const oldPickerScenes = scenesOf('tabAddressBook', [
  {
    key: 'addressSelect',
    title: '通讯录选择',
    component: () => import('./AddressSelectPage').then((m) => m.AddressSelectPage),
  },
  {
    key: 'addressBookSelectSearch',
    title: '通讯录选择搜索',
    component: () => import('./SearchPage').then((m) => m.AddressBookSelectSearchPage),
  },
]);
