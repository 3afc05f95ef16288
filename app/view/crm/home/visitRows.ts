import type { CustomerLogEntry } from '../records';

/** A visit in the list of a number, or a customer that was added meanwhile. */
export interface VisitRow extends CustomerLogEntry {
  code?: string;
}

const addition = /[\w\u4E00-\u9FA5]+将[\w\u4E00-\u9FA5]+添加为客户/;
/** Names may hold a space or a dot, as those of foreign customers do. */
const additionByName = /.将.+添加为客户/;

/** It tells that a customer was added: there is no visit to open. */
export const isAddition = ({ title = '', relatedCode, code }: VisitRow) =>
  addition.test(title) || (!relatedCode && !code && additionByName.test(title));
