import { globals } from '@app/services/globals';

/** Pictures made for the day glare on the black of the night colours. */
export const dimmedByNight = () => globals.styleModel === 2 && { opacity: 0.75 };
