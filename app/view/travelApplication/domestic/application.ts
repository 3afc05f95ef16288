import { appConstants } from '@app/services/config';
import { type ExternalCosts, noCosts } from '../parts/ExternalTravelBox';
import type { ProfessionLineRole } from '../parts/ProfessionLinePopup';
import { _checkItemData, type DateRange, type Problem, travellerProblem } from '../trip/checks';
import {
  type ApprovalNode,
  type BusinessOrgEntry,
  problemOfEntries,
  sharedBody,
  type TravelEntries,
} from '../trip/entries';
import type { Picked } from '../trip/people';
import { cityName, type EditedTrip, outsidersOf } from '../trip/trips';

export interface BusinessTripForm extends TravelEntries, ExternalCosts {
  /** The trips lead to Hong Kong or Macao, or foreigners take part. */
  isforeign: boolean;
  businessTripReasonType: { name?: string; [field: string]: unknown };
  /** 1 when the stay may cost more than usual. */
  isExceedingStandard: 0 | 1;
  /** What the applicant does in the project; null until the server has told. */
  professionLineData: ProfessionLineRole[] | null;
  selectProfessionItem: ProfessionLineRole | null;
  /** Whom the applicant has chosen to approve where the project names nobody. */
  selectApplyPeople: Picked | null;
}

const texts = appConstants.TravelApplication;

const dearCities = ['北京市', '上海市', '广州市', '深圳市'];

/** Whether the applicant is asked for a special matter. */
export const canBeSpecial = ({
  businessTripReasonType,
  trips,
}: Pick<BusinessTripForm, 'businessTripReasonType' | 'trips'>) =>
  businessTripReasonType.name === '参观、访问事务' &&
  trips.some(({ item }) => dearCities.includes(cityName(item.endCity)));

/** Without the entries that others rule out. */
export const settledEntries = (entries: BusinessTripForm): BusinessTripForm => ({
  ...entries,
  isforeign: entries.isforeign && entries.isCtrip,
  isExceedingStandard: canBeSpecial(entries) ? entries.isExceedingStandard : 0,
  ...(outsidersOf(entries.trips).length ? undefined : noCosts),
});

const isAcrossBorder = ({ item }: EditedTrip) =>
  [item.startCity, item.endCity].some((city) => /香港|澳门/.test(cityName(city)));

/** The platform books with the names of documents, where these are needed. */
const domesticTripProblem =
  ({ isCtrip, isforeign }: BusinessTripForm) =>
  (trip: EditedTrip, number: number, range: DateRange): Problem | undefined => {
    const { startTime, employees } = trip.item;
    if (isforeign && !trip.isForeign && startTime && employees.length)
      return { text: `行程${number}出行人员证件信息不完整，请补充后重新提交`, at: trip.key };
    const problem = _checkItemData(trip, number, range);
    if (problem || !isCtrip || isforeign || !isAcrossBorder(trip)) return problem;
    const text = `行程${number} 中出差城市包含港澳地区，请启用“是否去往港澳或包含外国籍人员”选项，并审核信息`;
    return { text, at: 'booking' };
  };

/** What keeps the application from being sent. */
export function problemOf(
  entries: BusinessTripForm,
  approvalInfo?: readonly ApprovalNode[],
): Problem | undefined {
  const { businessTripReasonType, businessTripReason, circulateUser, group1, trips } = entries;
  const problem = problemOfEntries(entries, domesticTripProblem(entries));
  if (problem) return problem;
  if (!businessTripReasonType.name) return { text: texts.checkTripReasonTypeHint, at: 'reason' };
  if (!businessTripReason.trim()) return { text: texts.checkTripReasonHint, at: 'reason' };
  if (!circulateUser.length) return { text: texts.checkCirculateUserHint, at: 'circulation' };
  const unmatched = travellerProblem(group1, trips);
  if (unmatched) return unmatched;
  if (approvalInfo?.length || entries.selectApplyPeople) return undefined;
  return { text: '请选择审批人员', at: 'approvers' };
}

/** The application as the server gets it. */
export function bodyOf(
  entries: BusinessTripForm,
  { creatorID, org, isPreviewed }: { creatorID?: string; org: BusinessOrgEntry; isPreviewed: boolean },
) {
  const { costCenter_ProjectCode, costCenter_ProjectName, ...costCenter } = entries.costCenter;
  const { selectApplyPeople: approver } = entries;
  const outsiders = outsidersOf(entries.trips);
  const amount = (field: keyof ExternalCosts) => (outsiders.length ? Number(entries[field]) : 0);
  return {
    version: 1,
    creatorID,
    org,
    ...sharedBody(entries),
    costCenter,
    projectUnitCode: costCenter_ProjectCode,
    projectUnitCodeCnName: costCenter_ProjectName,
    ProjectRole: entries.selectProfessionItem,
    ProjectApproverCode: isPreviewed && (approver ? approver.id || approver.code : null),
    businessTripReasonType: entries.businessTripReasonType,
    isExceedingStandard: entries.isExceedingStandard,
    isforeign: entries.isforeign ? 1 : 0,
    peerPeopleNumber: outsiders.length,
    transportCosts: amount('transportCosts'),
    accommodationCosts: amount('accommodationCosts'),
    cateringCharges: amount('cateringCharges'),
    otherCosts: amount('otherCosts'),
  };
}
