import { bases } from './bases';

const { TravelApply, TravelRuleUrl } = bases;

export const TravelApplicationApi = {
  urlForPosition: `${TravelApply}GetOrgByUserID`,
  urlForTravelRule: `${TravelRuleUrl}travelApplicationDesc.html`,
  urlForOverseasTravelRule: `${TravelRuleUrl}travelApplicationDesc_Overseas.html`,
  urlForTravelCity: `${TravelApply}GetCity`,
  urlForOverseasTravelCity: `${TravelApply}GetWorldCity`,
  urlInlandInit: `${TravelApply}InlandInit`,
  urlGetProjectUnit: `${TravelApply}GetProject_Unit`,
  urlInOverseasInit: `${TravelApply}ForeignInit`,
  urlGetApproval: `${TravelApply}GetApproval`,
  urlGetApprovalForOverseas: `${TravelApply}GetApprovalF`,
  urlForManagerOrSix: `${TravelApply}IsManagerOrSix`,
  urlTraveForSubmit: `${TravelApply}StartProcessByManuelMobile`,
  urlTraveOverseasForSubmit: `${TravelApply}StartProcessByManuelMobileF`,
  urlGetTrafficTools: `${TravelApply}GetTrafficTools2018`,
  urlGetTrafficToolsForOverseas: `${TravelApply}GetTrafficToolsF`,
  urlForCostCenter: `${TravelApply}GetCostCenterByName`,
  urlForCheckRank: `${TravelApply}CheckLeve`,
  SingleSignByDIDI: `${TravelApply}SingleSignOn`,
  professionLine: `${TravelApply}GetUserProjectAllRole`,
} as const;
