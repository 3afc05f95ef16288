import { MainApi } from '@app/services/api/MainApi';
import { PaymentOrderApi } from '@app/services/api/PaymentOrderApi';
import { SpecificPlanManageApi } from '@app/services/api/SpecificPlanManageApi';
import { appConstants, baseUrls } from '@app/services/config';
import { globals } from '@app/services/globals';
import { signOnAddress } from '@app/services/native/mayReceiveSession';
import { ask } from '@app/services/request/ask';
import { toQueryString } from '@app/services/request/HTTPRequest';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { tell, tellNoAuthority } from './opening';
import type { Done, Launch } from './records';

const defaultSwitches = {
  developmentPlan: true,
  engineeringPlan: false,
  graphicProgress: false,
  specialPlan: true,
};

/** Which plans the plan management shows. */
export function openPlanManagement(done: Done, { isWanted }: Launch) {
  const open = (data: object = defaultSwitches) => done(isWanted() && jumpToPage('newPMIndex', { data }));
  ask<object>({ url: SpecificPlanManageApi.displayStatusMobile }).then(open, () => open());
}

/** Answers the sign-on link of the net disk, which holds for this moment. */
export function askForNetworkDisk({ status, isWanted }: Launch, open: (link: string) => void) {
  status('show');
  ask<string>({ url: signOnAddress('networkDisk'), by: 'post' })
    .finally(() => status('dismiss'))
    .then(
      (query) => isWanted() && open(`${baseUrls.NetworkDisk}?${query}`),
      ({ message }) => isWanted() && tell(message),
    );
}

/** What the ecology mini program is told about the user. It signs in by itself, with the password. */
export const ecologyHeader = () => ({
  Authorization: '',
  proxy_token: '',
  rsaPwd: '',
  'User-Agent': '',
  userid: '',
  username: globals.userInfo?.logonName,
  isProd: appConstants.EnvConfig === 'TEST' ? 'test' : 'prod',
  password: globals.accountInfo?.password,
  displayName: globals.userInfo?.displayName,
});

/** Answers the link to the health examination when the user has one. */
export function askHealthExamination({ status, isWanted }: Launch, open: (link: string) => void) {
  status('show');
  ask<string>({ url: baseUrls.healthCare ?? '', by: 'post', changes: false })
    .finally(() => status('dismiss'))
    .then(
      (link) => link && isWanted() && open(link),
      () => {},
    );
}

/** Tells the welfare service of a visit. Nobody waits for the answer. */
export function registerWelfareVisit(link = '') {
  ask({ url: MainApi.getMeituanLog + encodeURIComponent(link) }).catch(() => {});
}

export function openPaymentOrder({ status, isWanted }: Launch) {
  const logon_name = globals.userInfo?.logonName ?? '';
  status('show');
  ask<{ finance?: boolean; infoMakeUp?: boolean }>({
    url: `${PaymentOrderApi.paymentOrderPermissions}?${toQueryString({ logon_name })}`,
    by: 'post',
    changes: false,
    isWhole: true,
    body: { logon_name },
  })
    .finally(() => status('dismiss'))
    .then(
      ({ finance, infoMakeUp } = {}) => {
        if (!isWanted()) return;
        if (finance || infoMakeUp) {
          const isOpen = jumpToPage('paymentOrder', { title: '扫描支付单', finance, infoMakeUp });
          return status(isOpen ? 'resolve' : 'reject');
        }
        tellNoAuthority();
        status('reject');
      },
      () => {},
    );
}
