import { alert } from '@app/components/kit/alert';
import { sendUnits, textOfLeft } from '../store/deliveryCheckUploader';
import { keyOf, type Mode } from '../store/records';
import { isUnfinished } from '../store/unfinished';
import { houseOf, type UnitEntry } from './UnitRow';

/**
 * Sends units that were saved earlier, and gives what is to be told of those that were not taken. Whoever has entered
 * something since means to send that, too.
 */
export async function sendSaved(mode: Mode, units: readonly UnitEntry[], retry: (count: number) => string) {
  const isOpen = await Promise.all(units.map((unit) => isUnfinished(keyOf(unit))));
  const names = units.filter((_, at) => isOpen[at]).map(houseOf);
  if (names.length)
    alert('提示', `以下房屋有未保存的内容，请先打开继续填写：\n${names.join('\n')}`, [{ text: '关闭' }]);
  const ready = units.filter((_, at) => !isOpen[at]);
  const left = ready.length ? await sendUnits(mode, ready.map(keyOf)) : [];
  return textOfLeft(left, retry);
}
