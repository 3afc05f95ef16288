import { Dimensions } from 'react-native';
import { host } from '../native/host';

export const OtherConfig = {
  verifyCodeTime: 60,
  touchColor: { lineTouch: '#B5B5B5' },
  get statusBarHeight(): number {
    if (host.profile.platform === 'android') return host.profile.statusBarHeight;
    const isTall = Dimensions.get('window').height >= 812 || host.AppDeviceInfo.Model === 'iPhone X';
    return isTall ? 44 : 20;
  },
  navBarHeight: 50,
  tabbarHeight: 49,
  navBarTextDefaultColor: '#030303',
  navBarRightTextDefaultColor: '#0080FF',
  designWidth: 750,
  designHeight: 1334,
  designPixelDensity: 2,
  businessAppid: 1,
  defaultPageSize: 10,
  listViewEmptyHeight: 60,
  /** Mail addresses open the app's own mail page, for users who have a mailbox. */
  EmailSwitch: true,
};

export const StorageConfig = {
  UserInfo: 'clientUserInfo',
  OAuthToken: 'cache_oauth_token',
  AreaList: 'cache_area',
  FunctionalModules: 'cache_functional_modules',
  BasicsDataUpdateTime: 'cache_basics_data_updateTime',
  PaeternerSearch: 'cache_search_point',
  SincereCustomer: 'cache_is_SincereCustomer',
  HouseBookSearchData: 'cache_houseBook_searchData',
  AddRoomResourceHouseInfo: 'cache_Service_addRoomResource_houseInfo',
  AddRoomResourceProStageArea: 'cache_Service_addRoomResource_proStageArea',
} as const;
