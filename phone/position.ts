import type { GeoPoint } from '@app/services/native/types';
import { Switch } from './switch';

/** Where the phone is said to be. Without an answer, the location module asks the browser. */
export const positionSwitch = new Switch<GeoPoint>();
