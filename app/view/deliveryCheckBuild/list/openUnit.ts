import type { BaseComponent } from '@app/components/base';
import { services } from '@app/services/registry';
import { kindOf, kinds } from '../forms/kinds';
import { isUnderWay } from '../store/deliveryCheckUploader';
import { keyOf, type Mode } from '../store/records';
import type { UnitEntry } from './UnitRow';

/** Opens the form of a unit, or what the server has of a finished one. */
export function openUnit(
  { router }: Pick<BaseComponent, 'router'>,
  mode: Mode,
  unit: UnitEntry,
  isDone: boolean,
  callbackSubmit?: () => void,
) {
  if (!isDone && isUnderWay(unit)) return services.utils.showMessage('该任务正在提交，请稍候');
  const { form, detail } = kinds[kindOf(mode, unit.checkType)];
  router.jumpToPage(isDone ? detail : form, { ...keyOf(unit), callbackSubmit });
}
