import { bases } from './bases';

const { TROfficeApi } = bases;

export const CustomerResearchApi = {
  crHomeData: `${TROfficeApi}ResearchData/GetRD_DataForAPP?cityName=`,
  cityList: `${TROfficeApi}ResearchData/GetValidCityList`,
  cityList1: `${TROfficeApi}ResearchData/GetValidCityListv1`,
  changeCity: `${TROfficeApi}ResearchData/UrbanChange?cityName=`,
} as const;
