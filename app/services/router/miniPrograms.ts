import { MainApi } from '../api/MainApi';
import { config } from '../config';
import { globals } from '../globals';
import { launchMini } from '../miniProgram/launchMini';
import { host } from '../native/host';
import { services } from '../registry';
import { appStrings } from '../strings';
import { toastHelper } from '../toast';
import { rememberPage } from './rememberPage';
import type { MpOptions } from './types';

/** What each mini program may be told, as its menu entry says: comma-joined paths by app id. */
const allowedScopes: Record<string, string> = {};

const scopeOf = (appKey: string) => (Object.hasOwn(allowedScopes, appKey) ? allowedScopes[appKey] : '');

function learnScopes(categories: unknown) {
  if (!Array.isArray(categories)) return;
  for (const { mpOptionsObject } of categories.flatMap((category) => category?.menus ?? [])) {
    if (mpOptionsObject?.mpAppKey) {
      allowedScopes[mpOptionsObject.mpAppKey] = mpOptionsObject.mpParams?.join(',') ?? '';
    }
  }
}

/** Answers at once with what is known and asks the server for the present state when that is needed. */
export function getTinyAppAllowedScope(appKey = '', callback?: (scope: string) => void): string {
  const known = scopeOf(appKey);
  if (!known || callback) {
    services.requestUtils.get({
      url: MainApi.getUserApp,
      body: { versionType: 'newVersion', version: config.Version || '' },
      success({ message }) {
        learnScopes(message?.data);
        callback?.(scopeOf(appKey));
      },
      error: () => callback?.(known),
    });
  }
  return known;
}

/** Header record of a launched mini program, with the user's fields that it may have. */
export function getHeaderWithMpParams(params?: unknown, appKey = ''): Record<string, any> {
  const entries: unknown[] = Array.isArray(params) ? params : scopeOf(appKey).split(',');
  const user = globals.userInfo;
  const header = services.miniProgramAuth.getMiniprogramHeader();
  for (const entry of entries) {
    const [record, field, ...rest] = String(entry).split('.');
    if (record === 'userInfo' && field !== undefined && !rest.length && user) header[field] = user[field];
  }
  return header;
}

export function jumpMpaasMiniprogramm({ mpOptions, name = '' }: { mpOptions?: MpOptions; name?: string }) {
  const { mpAppKey, mpAuthUrl, mpAuthMethod, mpAuthSuccessKey, mpAuthSuccessValue, mpHideTitle, mpParams } =
    mpOptions ?? {};
  if (!mpAppKey) return;
  getTinyAppAllowedScope('', () => {});
  const isHere = rememberPage();
  const answer = (allowed: boolean) => {
    if (!isHere()) return;
    if (!allowed) return toastHelper.showMessage(appStrings().noAuthority);
    launchMini(mpAppKey, getHeaderWithMpParams(mpParams), name, !!mpHideTitle);
  };
  services.miniProgramAuth._MiniProgramAuthority(
    mpAuthUrl,
    answer,
    mpAuthMethod,
    mpAuthSuccessKey,
    mpAuthSuccessValue,
  );
}

/** Opens a mini program of the outside chat app. */
export async function jumpToMiniprogramm(options: Record<string, any> = {}) {
  try {
    if (!(await host.ChatApp.isWXAppInstalled())) {
      return toastHelper.showMessage(appStrings().noInstallWeChat);
    }
    host.ChatApp.launchMiniProgram(options).catch(() => {});
  } catch (error: any) {
    toastHelper.showMessage(String(error?.message ?? error));
  }
}
