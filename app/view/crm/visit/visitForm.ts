import { globals } from '@app/services/globals';
import { dateText, MINUTES } from '@app/services/tools/days';
import { type Member, sentMember } from '../members';
import type { CrmVisitRecord } from '../records';

/** How a talk is held, such as 面谈. */
export interface InterviewStyle {
  code: string;
  name: string;
}

export interface VisitForm extends CrmVisitRecord {
  ourParts: Member[];
  recParts: Member[];
  visitShares: Member[];
}

export interface VisitedCustomer {
  customerCode: string;
  customerName: string;
}

/** What is written on a page of its own, and what that page asks for. */
export const longTexts = {
  visitBackground: '请填写访谈背景',
  visitContent: '请填写访谈内容（字数需大于50）',
  followMatter: '请填写后续事项跟进',
};
export type LongText = keyof typeof longTexts;

/** A visit to change, or a new one, in which the user took part. */
export function visitForm(data?: CrmVisitRecord, customer?: VisitedCustomer): VisitForm {
  const now = dateText(new Date(), MINUTES);
  if (data) {
    const { visitTime, visitEndTime, ourParts = [], recParts = [], visitShares = [] } = data;
    return {
      ...data,
      visitTime: dateText(visitTime, MINUTES),
      visitEndTime: dateText(visitEndTime, MINUTES) || now,
      ourParts,
      recParts,
      visitShares,
    };
  }
  const { id, displayName, departmentName } = globals.userInfo ?? {};
  const own = [{ name: displayName, code: id, departmentName }];
  return {
    visitCode: '',
    customerCode: customer?.customerCode ?? '',
    visitNumber: '',
    visitTime: now,
    visitEndTime: now,
    visitAddress: '',
    visitObject: customer?.customerName ?? '',
    ourParts: own,
    recParts: own,
    visitShares: [],
    visitBackground: '',
    visitContent: '',
    followMatter: '',
    creatorCode: '',
    creatorName: '',
    modifyTime: '',
  };
}

/** What the server gets. The style that was read goes back beside the chosen one. */
export function visitBody(form: VisitForm, data?: CrmVisitRecord) {
  const { id, displayName } = globals.userInfo ?? {};
  return {
    ...form,
    interviewStyleCode: data?.interviewStyleCode,
    InterviewStyleCode: form.interviewStyleCode,
    ourParts: form.ourParts.map(sentMember),
    recParts: form.recParts.map(sentMember),
    visitShares: form.visitShares.map(sentMember),
    creatorCode: form.creatorCode || id,
    creatorName: form.creatorName || displayName,
  };
}
