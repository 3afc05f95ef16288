import { bases } from './bases';

const { TRPlatApi } = bases;

export const PersonalDataApi = {
  personalDataDomain: TRPlatApi,
  getPersonalDataApi: `${TRPlatApi}Tavrin.ElasticSearch.api/User/GetUseAppInfo`,
  getPersonalData2019: `${TRPlatApi}tavrin.reportcenter/api/Report2019/`,
} as const;
