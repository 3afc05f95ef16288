import { alert } from '@app/components/kit/alert';

/** A cost centre without a place in the management structure cannot be charged. */
export const costCenterHint = () =>
  alert(undefined, '成本中心所属管理架构为空，请确认选择的是否为差旅报销使用的成本中心', [{ text: '确定' }]);
