import { bases } from './bases';

const { Logistics } = bases;

export const LogisticsRealEstateApi = {
  getIsPermission: `${Logistics}Permission/IsPermissionNew`,
} as const;
