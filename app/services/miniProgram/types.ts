import type { RNMpaasFace } from '../native/types';

export interface MiniProgramBridge {
  /** The container itself, for its events. */
  readonly RNMpaas: RNMpaasFace;
  LaunchMini(appId: string, params?: Record<string, any>, hideTitle?: unknown, onExit?: () => void): void;
  parseAppId(text: string): string;
  ScanQRLaunchMini(text: string, params?: Record<string, any>, callback?: (...args: any[]) => void): void;
  callbackTiny(callbackId: string, data: any): void;
  callbackTinyChannel(channelId: string, data: any): void;
  bringRnToBack(params?: any): void;
  bringRnToFront(params?: any): void;
  registerID(userId: string): void;
  loginOUt(): void;
  updateAllApp(): void;
}

export interface MiniProgramAuth {
  _MiniProgramAuthority(
    url: string | undefined,
    callback: (allowed: boolean) => void,
    method?: string,
    successKey?: string,
    successValue?: string,
  ): void;
  getMiniprogramHeader(): Record<string, any>;
  /** The sign-in has ended: takes away the loading toasts of checks that nobody will answer any more. */
  dropPendingChecks(): void;
}
