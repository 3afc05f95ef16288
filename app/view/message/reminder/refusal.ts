import type { TransportEnvelope } from '@app/services/request/types';

/** For calls whose answer need not say anything: only an explicit no counts as one. */
export const isRefusal = ({ message }: TransportEnvelope): boolean =>
  message?.state !== undefined && !message.state;
