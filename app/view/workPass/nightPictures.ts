import { web } from '@app/components/kit/web';
import { byMode } from '@app/services/theme';

/** Pictures made for the day glare on the black of the night colours. */
export const dimmedByNight = web({ opacity: byMode(1, 0.75) });
