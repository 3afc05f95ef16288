import { rest } from '@app/services/tools/rest';

/** A short message stands for a second. */
export const messageRead = () => rest(1000);
