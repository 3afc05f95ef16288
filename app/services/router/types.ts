export interface MpOptions {
  mpAppKey?: string;
  mpAuthUrl?: string;
  mpAuthMethod?: string;
  mpAuthSuccessKey?: string;
  mpAuthSuccessValue?: string;
  mpHideTitle?: boolean;
  mpParams?: string[];
}

/** How a screen moves. Every move also sets the colours and the status bar of the scene that ends up on top. */
export interface Router {
  /** Throws when no scene has the key. Pages and all that a tap leads to call the function `jumpToPage`. */
  jumpToPage(key: string, params?: Record<string, any>): void;
  /** `own` is the key of the page that closes, with what lies above it left alone. Absent: the page on top. */
  jumpPop(params?: unknown, own?: string): void;
  /** Closes what lies above the scene; nothing when it is not open. */
  jumpPopTo(key: string, own?: string): void;
  replace(key: string, params?: Record<string, any>): void;
  refresh(params?: Record<string, any>): void;
  jumpToPageAndRefresh(key: string, params?: Record<string, any>): void;
  jumpToLogin(): void;
  loginOut(first?: (() => void) | boolean, toLogin?: boolean): void;
  jumpToClient(): void;
  jumpToDefaultPage(): void;
  /** A mini program of the outside chat app. */
  jumpToMiniprogramm(options?: Record<string, any>): void;
  /** A mini program of the app's own container. */
  jumpMpaasMiniprogramm(item: { mpOptions?: MpOptions; name?: string }): void;
  getTinyAppAllowedScope(appKey?: string, callback?: (scope: string) => void): string;
  getHeaderWithMpParams(params?: unknown, appKey?: string): Record<string, any>;
  /** Points the palette at the colours of the scene. */
  applySceneTheme(key: string): void;
  applySceneStatusBar(key: string): void;
}
