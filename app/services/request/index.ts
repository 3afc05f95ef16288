import { envelopeRequests } from './envelopeRequests';
import { requestCore } from './requestCore';
import { timedRequests } from './timedRequests';
import type { RequestUtils } from './types';

export { HttpTransfer } from './HttpTransfer';

/** The one request object of the app. */
export const requestUtils: RequestUtils = { ...timedRequests, ...requestCore, ...envelopeRequests };
