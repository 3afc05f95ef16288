import { CrmApi } from '@app/services/api/CrmApi';
import { baseUrls } from '@app/services/config/baseUrls';
import { outside } from '@app/services/config/settings';
import { globals } from '@app/services/globals';
import picture from './shareCard.png?inline';

/**
 * What the page for outsiders needs to save one customer for the user. The GUID alone lets it, and only once: the link
 * goes through other people's hands, so nothing in it may open more than that.
 */
function customerShareLinkData(guid: string, customerCode?: string) {
  const { id, displayName, logonName } = globals.userInfo!;
  const api = (address: string) => outside('BrantelGroupWebApi', address);
  return {
    saveUrl: api(CrmApi.urlForCRMEditSaveOrModify),
    pageType: 6,
    creatorCode: id,
    creatorName: displayName,
    checkGuidUrl: api(CrmApi.checkGuidUrl),
    guid,
    userLabel: globals.crmClickLabel,
    customerCode,
    logOnName: logonName,
    HostAPI: api(baseUrls.BrantelGroupWebApi),
  };
}

/** The card that asks somebody in the outside chat app for a customer's particulars. */
export function customerCard(guid: string, customerCode?: string) {
  const data = encodeURIComponent(JSON.stringify(customerShareLinkData(guid, customerCode)));
  return {
    type: 'news',
    title: '客户管理',
    webpageUrl: `${outside('TavrinShare', baseUrls.TavrinShare)}?data=${data}`,
    thumbImage: picture,
  };
}
