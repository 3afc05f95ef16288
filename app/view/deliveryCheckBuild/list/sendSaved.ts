import { withoutUnfinished } from '@app/components/inspection/withoutUnfinished';
import { sendUnits, textOfLeft } from '../store/deliveryCheckUploader';
import { keyOf, type Mode } from '../store/records';
import { isUnfinished } from '../store/unfinished';
import { houseOf, type UnitEntry } from './UnitRow';

/** Sends units that were saved earlier, and gives what is to be told of those that were not taken. */
export async function sendSaved(mode: Mode, units: readonly UnitEntry[], retry: (count: number) => string) {
  const ready = await withoutUnfinished(units, (unit) => isUnfinished(keyOf(unit)), houseOf);
  return ready.length ? textOfLeft(await sendUnits(mode, ready.map(keyOf)), retry) : '';
}
