import type { PickedPerson } from '@app/services/native/types';

/** One approver of a node. */
export interface BorrowApprovalRecord {
  approvalCnName: string;
  /** Empty on a node that the applicant has added. */
  approvalID: string;
  /** Nothing while nobody is chosen. */
  approvalUserName: string | null;
  approvalUserID: string | null;
  /** All of the node's approvers sign, side by side. */
  isCountersign: boolean;
  allowAdd: boolean;
  allowAlter: boolean;
  sort: number;
  /** Its name may be changed, and the node be taken out. */
  nameCanEdit: boolean | 0 | 1;
  [field: string]: unknown;
}

/** A node with one approver as the server sends it, or with a list of them. */
export type ApprovalNode = BorrowApprovalRecord | BorrowApprovalRecord[];

export const recordsOf = (node: ApprovalNode): BorrowApprovalRecord[] => [node].flat();

const isNamed = ({ approvalUserName, approvalUserID }: BorrowApprovalRecord) =>
  !!approvalUserName && !!approvalUserID;

/** So many approvers there are; a node with one counts also while nobody is chosen. */
export const countApprovers = (nodes: readonly ApprovalNode[]) =>
  nodes.reduce((sum, node) => sum + (Array.isArray(node) ? node.filter(isNamed).length : 1), 0);

/** What the node's window works on: nothing done there reaches the node before it is confirmed. */
export function workingCopy(node: ApprovalNode): BorrowApprovalRecord[] {
  const records = recordsOf(node).map((record) => ({ ...record, allowAdd: true, allowAlter: true }));
  if (Array.isArray(node) && records.length === 1 && !isNamed(records[0])) records[0].isCountersign = false;
  return records;
}

export const recordOf = (
  { code, id, displayName }: PickedPerson,
  approvalID: string,
  isCountersign: boolean,
): BorrowApprovalRecord => ({
  approvalCnName: '',
  approvalID,
  approvalUserName: displayName,
  approvalUserID: code || id,
  isCountersign,
  allowAdd: true,
  allowAlter: true,
  sort: 0,
  nameCanEdit: false,
});

/** The node that the window leaves behind. */
export const confirmedNode = (
  records: readonly BorrowApprovalRecord[],
  approvalCnName: string,
  isNew: boolean,
): ApprovalNode =>
  records.map((record) => ({
    ...record,
    approvalCnName,
    approvalID: isNew ? '' : record.approvalID,
    nameCanEdit: isNew || !!records[0].nameCanEdit,
  }));

/** The node without one of its approvers. Its last one leaves a place to fill. */
export function withoutApprover(node: ApprovalNode, at: number): ApprovalNode {
  const nobody = { approvalUserName: null, approvalUserID: null };
  if (!Array.isArray(node)) return { ...node, ...nobody };
  if (node.length === 1) return [{ ...node[0], ...nobody }];
  const left = node.filter((_, place) => place !== at);
  return left.length === 1 ? [{ ...left[0], isCountersign: false }] : left;
}

export const isComplete = (nodes: readonly ApprovalNode[]) =>
  nodes.flatMap(recordsOf).every(({ approvalUserName }) => approvalUserName);

/** One record for each node; of several approvers the names and the ids are joined. */
export const sentNodes = (nodes: readonly ApprovalNode[]) =>
  nodes.map((node) => {
    if (!Array.isArray(node)) return node;
    const [{ allowAdd, allowAlter, approvalCnName, approvalID, isCountersign, sort }] = node;
    return {
      allowAdd,
      allowAlter,
      approvalCnName,
      approvalID,
      isCountersign,
      sort,
      approvalUserName: node.map(({ approvalUserName }) => approvalUserName).join(';'),
      approvalUserID: node.map(({ approvalUserID }) => approvalUserID).join(';'),
    };
  });
