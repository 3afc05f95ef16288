import { appConstants } from '@app/services/config';
import { type Problem, travellerProblem } from '../trip/checks';
import {
  type ApprovalNode,
  type BusinessOrgEntry,
  problemOfEntries,
  sharedBody,
  type TravelEntries,
} from '../trip/entries';
import { outsidersOf } from '../trip/trips';
import type { UploadedAttachment } from './invitations';

export interface OverseasTripForm extends TravelEntries {
  /** Somebody who travels leads a unit and is of grade six or above, as the server says. */
  serviceRanks: boolean;
  isInvited: boolean;
  /** Paths of the pictures of the invitation. */
  files: string[];
  /** Why people from outside come along. */
  invitedReason: string;
}

const texts = appConstants.TravelApplication;

/** What keeps the application from being sent. */
export function problemOf(
  entries: OverseasTripForm,
  approvalInfo?: readonly ApprovalNode[],
): Problem | undefined {
  const { trips, invitedReason, businessTripReason, group1, isInvited, files } = entries;
  const problem = problemOfEntries(entries);
  if (problem) return problem;
  if (outsidersOf(trips).length && !invitedReason.trim())
    return { text: '请填写外部人员受邀理由！', at: 'outsiders' };
  if (!businessTripReason.trim()) return { text: '请填写出境事由！', at: 'reason' };
  const unmatched = travellerProblem(group1, trips);
  if (unmatched) return unmatched;
  if (!approvalInfo?.length) return { text: texts.checkApprovalHint, at: 'approvers' };
  return isInvited && !files.length ? { text: '请至少添加一个受邀附件', at: 'invitation' } : undefined;
}

/** The application as the server gets it. */
export function bodyOf(
  entries: OverseasTripForm,
  { creatorID, org, files }: { creatorID?: string; org: BusinessOrgEntry; files: UploadedAttachment[] },
) {
  const outsiders = outsidersOf(entries.trips);
  return {
    creatorID,
    org,
    ...sharedBody(entries),
    costCenter: entries.costCenter,
    peerPeople: outsiders.map(({ name }) => name).join(','),
    invitedReason: outsiders.length ? entries.invitedReason : '',
    serviceRanks: entries.serviceRanks,
    isInvited: entries.isInvited,
    files,
  };
}
