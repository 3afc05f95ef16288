import { services } from '../registry';

export interface TinyApiRequest {
  /** Name of the call. */
  api: string;
  [field: string]: any;
}

/** Answers a call. One that says `open` lets more answers follow; any other is the last. */
export type Answer = (value: { result?: unknown; error?: unknown; warning?: string }, open?: 'open') => void;
export type TinyCall = (request: TinyApiRequest, answer: Answer, callbackid: string) => unknown;

type ChannelHandler = (message: any, send: (payload: unknown) => void) => void;

/** Handlers of the open channels by the id of the call that opened them. */
const channels = new Map<string, ChannelHandler>();

export const hasChannel = (callbackid: string) => channels.has(callbackid);
export const openChannel = (callbackid: string, handler: ChannelHandler) => channels.set(callbackid, handler);

export const answerTo =
  (callbackid: string): Answer =>
  (value, open) => {
    if (!open) channels.delete(callbackid);
    services.miniProgramBridge.callbackTiny(callbackid, open ? { ...value, callbackid } : value);
  };

export function hearChannel({ channelId, data }: { channelId: string; data: any }) {
  const send = (payload: unknown) => services.miniProgramBridge.callbackTinyChannel(channelId, { payload });
  channels.get(channelId)?.(data, send);
}
