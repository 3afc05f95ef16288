import { CrmApi } from '@app/services/api/CrmApi';
import { ask, Refusal } from '@app/services/request/ask';
import type { CustomerProperty, CustomerPropertyChoice } from '../../records';

type Part = Pick<CustomerProperty, 'code' | 'name'>;

/** The one kind of customer that has finer ones. */
const parted = '资金端客户';
export const hasParts = ({ name }: Part) => name === parted;

/** Codes of a kind of customer and of its finer one. */
export interface ChosenKind {
  code?: string;
  child?: string;
}

/** After a tap on a kind: another one opens without a finer one, and the same one closes. */
export const afterKindTap = (chosen: ChosenKind, { code }: Part): ChosenKind =>
  chosen.code === code ? {} : { code };

/** What the chosen kind narrows a list to: one that has finer ones only does it together with one of them. */
export function choiceOf(
  { code, child }: ChosenKind,
  properties: readonly Part[],
  parts: readonly Part[],
): Omit<CustomerPropertyChoice, 'wordColor' | 'backColor'> {
  const property = properties.find((each) => each.code === code);
  const part = property && hasParts(property) ? parts.find((each) => each.code === child) : undefined;
  if (!property || (hasParts(property) && !part))
    return { customerPropertyCode: null, customerPropertyChildCode: null };
  return {
    name: property.name,
    customerPropertyCode: property.code || null,
    customerPropertyChildCode: part?.code ?? null,
  };
}

/** The finer kinds; a refusal says why there are none. */
export async function loadParts(): Promise<Part[]> {
  const parts = await ask<Part[]>({ url: CrmApi.getChildTag }).catch((problem) => {
    throw problem instanceof Refusal ? new Refusal('获取子属性失败') : problem;
  });
  if (!parts?.length) throw new Refusal('没有获取到子属性');
  return parts;
}
