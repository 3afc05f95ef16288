import { host } from './host';

/** The phone's web view and its cookies. */
export const webViewKit = {
  get TavrinWebView() {
    return host.views.TavrinWebView;
  },
  get CookieManager() {
    return host.CookieManager;
  },
};
