import { Platform } from '@app/services/native/host';
import type { BridgedPageParams } from './BridgedPage';

/** What started a web app: a menu item or a message. */
interface WebAppLaunch {
  appKey?: string;
  code?: string;
  title?: string;
  /** The message's own fields. */
  params?: any;
  [field: string]: any;
}

/** Parameters of the scene `webViewContainer`. */
export interface WebViewParams extends BridgedPageParams {
  /** Handed over by its openers; the page does without. */
  fromScence?: string;
  dataT?: WebAppLaunch;
  /** False when the app's own menus open the page; a message or notification passes nothing. */
  isPush?: boolean | 0 | 1;
  /** A course of the outside e-learning platform: the only way out is back to the work tab. */
  mark?: string;
  nativeWebView?: boolean;
  webView?: boolean;
  shareEnable?: boolean;
  summary?: string;
  isHideNormalBar?: boolean;
}

const capitalApps = new Set([
  'CapitalProjectApproval',
  'CapitalProjectAudit',
  'CapitalProjectVote',
  'CapitalProjectLoan',
  'CapitalProjectQuit',
  'CapitalProjectQuitVote',
  'CapitalSignReport',
  'CapitalContract',
  'thinkTank',
]);

/** How the container shows a page, and what the page is given. */
export type Variant = 'capital' | 'learning' | 'invoice' | 'plain' | 'agent' | 'bridged';

/** The first one that fits. */
export function variantOf({ title, dataT, nativeWebView, webView }: Partial<WebViewParams>): Variant {
  if (capitalApps.has(dataT?.appKey ?? '')) return 'capital';
  if (title === '岚峰学院') return 'learning';
  if (title === '发票查验') return 'invoice';
  if (nativeWebView) return 'plain';
  if (webView && Platform.OS !== 'ios') return 'agent';
  return 'bridged';
}
