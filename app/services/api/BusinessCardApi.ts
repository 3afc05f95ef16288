import { bases } from './bases';

const { BusinessCard, BusinessTitle, HeadPortraitURLs, TravelApply } = bases;

export const BusinessCardApi = {
  getCardDetail: `${BusinessCard}GetList`,
  saveCard: `${BusinessCard}Save`,
  urlForGetHeadPhoto: `${HeadPortraitURLs}GetUserHeadPhoto`,
  professionalTitle: `${TravelApply}GetTechnicalJobTileInfo`,
  appointTitles: `${BusinessTitle}GetEmployeePostionList_V2`,
  projectTitles: `${BusinessTitle}GetProjecPersonnelInof`,
  projectGroupTitles: `${TravelApply}GetProjectCnName`,
  projectInfo: `${TravelApply}GetProjectCityAndOrgByCode`,
} as const;
