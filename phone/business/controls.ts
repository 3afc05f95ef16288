import { Switch } from '../switch';
import { chatAppSwitch, shareSwitch } from './chatApp';
import { personSwitch } from './im/module';
import { callApp, exitProgram, runningProgram, tellApp } from './miniProgram/container';
import { notificationSwitch, receiveMessage, receiveNotification } from './push';
import { signInSwitch } from './userLogin';
import { webViewLimits } from './webView/limits';

/**
 * The user's hand, and what comes from outside, for the business modules. A switch has `answer`, `cancel`, `fail`,
 * and `reset` to ask the user again. Where the phone is stands in `phoneControls.position`.
 */
export const businessControls = {
  signIn: signInSwitch,
  /** Persons that the picker answers. */
  persons: personSwitch,
  notificationsAllowed: notificationSwitch,
  notify: receiveNotification,
  /** A push message without a notification. */
  message: receiveMessage,
  chatAppInstalled: chatAppSwitch,
  share: shareSwitch,
  miniProgram: {
    /** The running one, with what was said between it and the app. */
    get running() {
      return runningProgram();
    },
    call: callApp,
    tell: tellApp,
  },
  /** `timeout` of a page in milliseconds. */
  webView: webViewLimits,
  reset() {
    for (const member of Object.values(businessControls)) if (member instanceof Switch) member.reset();
    if (runningProgram()) exitProgram();
    webViewLimits.timeout = 30_000;
  },
};
