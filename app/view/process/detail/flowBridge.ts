/*
 * Answers what a flow's web form sends over the bridge. flowRequests builds two tables around one
 * FlowForm: commands act on the app, while requests also hand an answer back to the page. What the
 * form says about its button and its helpers goes on through form.tell, and attachments go through
 * the helpers above, which choose a viewer by link, type or name. The handlers read
 * form.versionTicket, form.hasBar and form.isOwnPage when a message arrives, so the object passed
 * in has to show the current state, not a snapshot.
 */
import { isWebAddress, withTicket } from '@app/components/webPage/addresses';
import {
  type BridgeOptions,
  cannotShow,
  type Material,
  openPicture,
  openPreview,
  type WebCommands,
  type WebRequests,
} from '@app/components/webPage/bridge';
import { supportUserData } from '@app/components/workbench/customerService';
import { eventBus } from '@app/services/events';
import { globals } from '@app/services/globals';
import { mayReceiveSession } from '@app/services/native/mayReceiveSession';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import type { FlowDetailParams } from './params';

/** The chat with the support of the application that a flow belongs to. */
interface ServiceWindow {
  user: { userId: string; data: string };
  window: { source: { sourceTitle: string; sourceUrl: string }; sessionTitle: string; groupId: string };
}

/** What a form tells about itself. */
export interface FormWishes {
  /** The app has taken over the form's button. */
  hideBtn: boolean;
  /** Who helps with the form. */
  customers: readonly { id?: string }[];
  /**
   * Arrives together with a customers list of one entry without an id.
   */
  serviceWindow?: ServiceWindow;
}

export interface FlowForm {
  readonly flow: FlowDetailParams;
  readonly versionTicket: string;
  /** There is an action bar for the form's button. */
  readonly hasBar: boolean;
  /** The web view shows the form, and no page that it has led to elsewhere. */
  readonly isOwnPage: boolean;
  /**
   * Takes a part of the wishes, since each request knows about one or two of them.
   */
  tell(wishes: Partial<FormWishes>): void;
  ToNext(): void;
  close(): void;
}

const open = (url: string, fileName: string) => services.utils.fileOperate(url, fileName, false);

/** With a preview, the ending of the name decides. */
function openBySuffix(material: Material) {
  const { fileName, downloadUrl } = material;
  const suffix = fileName.slice(fileName.lastIndexOf('.') + 1);
  if (suffix === 'pdf') {
    if (downloadUrl) void open(downloadUrl, fileName);
  } else if (/^(xlsx?|docx?|pptx?)$/.test(suffix)) openPreview(material);
  else cannotShow();
}

/**
 * The order matters: a preview link wins over the file type, and an image type wins over the name.
 */
function openDownload(material: Material) {
  const { fileName, fileType, previewLink, downloadUrl } = material;
  if (previewLink) openBySuffix(material);
  else if (fileType?.includes('image') && downloadUrl) openPicture(downloadUrl);
  else if (fileName.endsWith('pdf')) void open(downloadUrl ?? '', fileName);
  else cannotShow();
}

/**
 * The data comes from the page unchecked. Null and absent parts end as empty strings, so a form
 * that says little still gets a window.
 */
function serviceWindowOf(data: any, sourceUrl: string): ServiceWindow {
  const { userInfo, customerGroup, applicationEnv } = data ?? {};
  const name = applicationEnv?.[0]?.applicationName ?? '';
  return {
    user: { userId: userInfo?.id ?? '', data: supportUserData() },
    window: {
      source: { sourceTitle: name, sourceUrl },
      sessionTitle: name,
      groupId: customerGroup?.id ?? '',
    },
  };
}

const handled = { isSuccess: true, result: true };

/** What the form of a flow may ask of the app. */
export function flowRequests(form: FlowForm): Pick<BridgeOptions, 'commands' | 'requests'> {
  const commands: WebCommands = {
    pop: () => form.close(),
    workhome() {
      eventBus.emit('Global_VodOrorRefresh');
      services.router.jumpPopTo('_workPass');
    },
    attachment({ url, title }) {
      const { versionTicket } = form;
      if (!isWebAddress(url)) throw new Error(`Not a web address: ${url}`);
      if (url.endsWith('.pdf')) void open(url, url.slice(url.lastIndexOf('=') + 1));
      else if (url.endsWith('.jpg'))
        openPicture(versionTicket && mayReceiveSession(url) ? withTicket(url, versionTicket) : url);
      else {
        const AgencyServicePack = form.flow.data?.programName ?? '';
        jumpToPage('webViewContainer', {
          title,
          url,
          shouldGetTicket: true,
          enable: true,
          AgencyServicePack,
        });
      }
    },
    /** Opens a scene. The router's other operations are not for web pages. */
    action({ actionName = '', params }) {
      // A name that is no scene, such as "pop", does nothing, and so does a page that the form has
      // led to elsewhere.
      if (form.isOwnPage && globals.myActions.hasScene(actionName)) jumpToPage(actionName, params);
    },
  };
  const requests: WebRequests = {
    'platform:workflow:toolbar:buttonLinking'({ actionName }) {
      if (!form.hasBar) return {};
      if (actionName !== 'MoveTo') return { result: `移动办公未接管此操作${actionName}` };
      form.tell({ hideBtn: true });
      return { isSuccess: true, result: { hide: true } };
    },
    'platform:workflow:toolbar:closeCurrentForm'() {
      form.ToNext();
      return {};
    },
    'platform:rightNavigator:customers'(customers, { name }) {
      // An empty list leaves the helpers told before in place.
      if (Array.isArray(customers) && customers.length) form.tell({ customers });
      return { isSuccess: true, result: `rn未接管此操作${name}` };
    },
    'platform:material:download'(material: Material) {
      openDownload(material);
      return handled;
    },
    'platform:material:preview'(material: Material) {
      if (material.previewLink) openBySuffix(material);
      else cannotShow();
      return handled;
    },
    'platform:customer:configqiyu'(data) {
      form.tell({ customers: [{}], serviceWindow: serviceWindowOf(data, form.flow.url) });
      return {};
    },
  };
  return { commands, requests };
}
