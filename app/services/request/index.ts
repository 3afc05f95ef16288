import { envelopeRequests } from './envelopeRequests';
import { requestCore } from './requestCore';
import { timedRequests } from './timedRequests';
import type { RequestUtils } from './types';

export { businessReply } from './businessReply';
export { HTTPRequest, toQueryString } from './HTTPRequest';
export { HttpTransfer } from './HttpTransfer';
export { applicationId } from './headers';
export { networkCheck } from './networkCheck';
export { handleTokenInvalid } from './renewal';
export { envelopeRequests, requestCore, timedRequests };

/** The one request object of the app. */
export const requestUtils: RequestUtils = { ...timedRequests, ...requestCore, ...envelopeRequests };
