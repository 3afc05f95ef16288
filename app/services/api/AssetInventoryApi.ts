import { bases } from './bases';

const { BrantelGroupWebApi } = bases;

export const AssetInventoryApi = {
  GetDataByUser: `${BrantelGroupWebApi}FixedAssetsNew/FixedAssetsCheckMoblieApi/GetDataByUser`,
  SaveDataBySurplus: `${BrantelGroupWebApi}FixedAssetsNew/FixedAssetsCheckMoblieApi/SaveDataBySurplus`,
  SaveDataByOperateCheck: `${BrantelGroupWebApi}FixedAssetsNew/FixedAssetsCheckMoblieApi/SaveDataByOperateCheck`,
  GetDataByScan: `${BrantelGroupWebApi}FixedAssetsNew/FixedAssetsCheckMoblieApi/GetDataByScan`,
  GetInventoryLIst: `${BrantelGroupWebApi}FixedAssetsNew/FixedAssetsCheckMoblieApi/GetDataOfCheckState`,
  GetInventoryDetail: `${BrantelGroupWebApi}FixedAssetsNew/FixedAssetsCheckMoblieApi/GetDataDetailByCode`,
} as const;
