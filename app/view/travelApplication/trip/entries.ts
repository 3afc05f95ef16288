import { appConstants } from '@app/services/config';
import type { UserInfo } from '@app/services/session/types';
import type { CostCenterEntry } from '../pick/records';
import { _checkItemData, type DateRange, type Problem } from './checks';
import { applicantOf, type InternalTraveller, type Picked } from './people';
import { type EditedTrip, emptyTrip, outsidersOf, tripItems } from './trips';

/** Business organisation that an application is made for. */
export interface BusinessOrgEntry {
  id: string;
  orgnizationName: string;
  /** 0 marks the user's main post. */
  sideline: number | string;
}

export interface ApprovalNode {
  link: string;
  user?: { id?: string; displayName: string }[];
}

/** What the user enters in either form; it is kept as it stands until the application is sent. */
export interface TravelEntries {
  businessTripStartTime: string;
  businessTripEndTime: string;
  /** Booked on the travel platform. */
  isCtrip: boolean;
  costCenter: Partial<CostCenterEntry>;
  circulateUser: { id: string; displayName: string }[];
  businessTripReason: string;
  /** Colleagues who travel. */
  group1: InternalTraveller[];
  lastSelectedAddressData: Picked[];
  lastSelectedCirculateUser: Picked[];
  trips: EditedTrip[];
  /** It was sent, and nobody knows whether it has arrived. */
  isPerhapsSent?: boolean;
}

export const newEntries = (user: UserInfo, isOverseas?: boolean): TravelEntries => ({
  ...applicantOf(user),
  businessTripStartTime: '',
  businessTripEndTime: '',
  isCtrip: true,
  costCenter: {},
  circulateUser: [],
  businessTripReason: '',
  lastSelectedCirculateUser: [],
  trips: [emptyTrip(isOverseas)],
});

const texts = appConstants.TravelApplication;

/** What keeps either application from being sent, as far as its cost centre. */
export function problemOfEntries(
  { businessTripStartTime, businessTripEndTime, group1, costCenter, trips }: TravelEntries,
  problemOfTrip: (trip: EditedTrip, number: number, range: DateRange) => Problem | undefined = _checkItemData,
): Problem | undefined {
  if (!businessTripStartTime || !businessTripEndTime) return { text: texts.checkDateHint, at: 'dates' };
  if (!group1.length) return { text: texts.checkEmployeesHint, at: 'travellers' };
  if (!costCenter.code) return { text: texts.checkCostCenterHint, at: 'costCenter' };
  for (const [at, trip] of trips.entries()) {
    const problem = problemOfTrip(trip, at + 1, [businessTripStartTime, businessTripEndTime]);
    if (problem) return problem;
  }
  if (!costCenter.organizationNodeName) return { text: unmanagedCostCenter, at: 'costCenter' };
  if (!costCenter.corporationName) return { text: '所属记账公司不能为空！', at: 'costCenter' };
  return undefined;
}

export const unmanagedCostCenter = '成本中心所属管理架构为空，请确认选择的是否为差旅报销使用的成本中心';

/** What the server gets of either application. */
export const sharedBody = (entries: TravelEntries) => ({
  businessTripStartTime: entries.businessTripStartTime,
  businessTripEndTime: entries.businessTripEndTime,
  businessTripReason: entries.businessTripReason,
  circulateUser: entries.circulateUser,
  employees: entries.group1.map(({ code }) => code),
  businessTripItineraryTransCollection: tripItems(entries.trips),
  isCtrip: entries.isCtrip ? 1 : 0,
  isPeer: outsidersOf(entries.trips).length ? 1 : 0,
});
