import { bases } from './bases';

const { BrantelGroupWebApi, BrantelGroupWebApp } = bases;

/** Scheme and host alone: the pages append paths that the server gives them. */
const webAppHost = BrantelGroupWebApp.split('OmbrixWebApp')[0].slice(0, -1);

export const PaymentOrderApi = {
  paymentOrderCode: `${BrantelGroupWebApi}Payment/FinanceImprove/GetParmByFormnumberNew`,
  paymentOrderPermissions: `${BrantelGroupWebApi}Payment/MobileAuthorization/GetAuthorizationByUser`,
  paymentOrderConfirm: `${BrantelGroupWebApi}Payment/DirectSend/LoadViewModel`,
  BrantelGroupWebApp: webAppHost,
} as const;
