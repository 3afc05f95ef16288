import type { CustomerLogEntry } from '../records';

/** A visit in the list of a number, or a customer that was added meanwhile. */
export interface VisitRow extends CustomerLogEntry {
  code?: string;
}

/** No name is longer than a hundred characters: a long title would take half a minute with any length. */
const addition = /[\w\u4E00-\u9FA5]将[\w\u4E00-\u9FA5]{1,100}添加为客户/;
/** Names may hold a space or a dot, as those of foreign customers do. */
const additionByName = /.将.{1,100}添加为客户/;

/** It tells that a customer was added: there is no visit to open. */
export const isAddition = ({ title = '', relatedCode, code }: VisitRow) =>
  addition.test(title) || (!relatedCode && !code && additionByName.test(title));
