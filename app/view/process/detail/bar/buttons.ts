import type { FormWishes } from '../flowBridge';
import type { FlowDetailParams } from '../params';

export type BarAction =
  | 'send'
  | 'read'
  | 'urging'
  | 'next'
  | 'collect'
  | 'cancelCollect'
  | 'contactCustomerService'
  | 'hangUp'
  | 'cancelHangUp'
  | 'scanAssets';

/** By flow type: what stands before the other buttons once the form has handed over its own, and what behind them. */
const ownButton = ['send', 'read', undefined, undefined, 'send'] as const;
const lastButton = ['hangUp', undefined, undefined, undefined, 'cancelHangUp'] as const;

export function barActions(
  { flowType = 3, data, collectData, isMessage }: FlowDetailParams,
  { hideBtn, customers }: FormWishes,
  isCollected: boolean,
): BarAction[] {
  const isStocktaking = data?.programName === '资产盘点' && data.taskTitle?.includes('资产盘点');
  const first = flowType === 2 ? 'urging' : hideBtn && ownButton[flowType];
  const actions: (BarAction | false | undefined)[] = [
    !collectData && first,
    !isMessage && 'next',
    isCollected ? 'cancelCollect' : 'collect',
    customers.length > 0 && 'contactCustomerService',
    !collectData && lastButton[flowType],
    isStocktaking && 'scanAssets',
  ];
  return actions.filter((action) => !!action) as BarAction[];
}
