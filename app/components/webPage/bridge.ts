import { globals } from '@app/services/globals';
import { services } from '@app/services/registry';
import { jumpToPage } from '@app/services/router/jumpToPage';
import { toLookAt } from '../photoBrowser/photos';

/** What a web page passes to the bridge: a command with a `type`, or a request with a `name`. */
export interface WebBridgeMessage {
  type?: string;
  url?: string;
  title?: string;
  actionName?: string;
  params?: any;
  name?: string;
  data?: any;
}

/** An attachment of a web page, as its requests name it. */
export interface Material {
  fileName: string;
  /** Holds "image" for a picture. */
  fileType?: string;
  previewLink?: string;
  downloadUrl?: string;
}

interface WebAnswer {
  isSuccess: boolean;
  result: unknown;
  error: unknown;
}

export type WebCommands = Record<string, (message: WebBridgeMessage) => void>;
export type WebRequests = Record<string, (data: any, message: WebBridgeMessage) => Partial<WebAnswer>>;

export interface BridgeOptions {
  /** Called before each message: from the first one on the page counts as loaded. */
  onMessage?: () => void;
  /** Beside the shared commands and in place of those of the same name. */
  commands?: WebCommands;
  requests?: WebRequests;
  /** Hands the answer to a request to the page. */
  send: (reply: Record<string, any>) => void;
}

export const cannotShow = () =>
  services.utils.showMessage('移动端暂不支持该类型附件的预览，请移步至PC端查看');

export const openPreview = ({ fileName, previewLink }: Material) =>
  jumpToPage('filePreview', { title: fileName, accessoryUrl: previewLink });

export const openPicture = (photo: string) => jumpToPage('seePhotoBrowser', toLookAt([photo]));

function openMaterial(material: Material) {
  const { fileName, fileType, previewLink, downloadUrl } = material;
  if (previewLink) openPreview(material);
  else if (fileType?.includes('image') && downloadUrl) openPicture(downloadUrl);
  else if (fileName.endsWith('pdf')) void services.utils.fileOperate(downloadUrl ?? '', fileName, false);
  else cannotShow();
}

/** A page may start what a scene key names, and nothing that the router merely inherits. */
function runAction({ actionName = '', params }: WebBridgeMessage) {
  const { myActions } = globals;
  const action = Object.hasOwn(myActions, actionName) ? myActions[actionName] : undefined;
  if (typeof action === 'function') action(params);
}

const handled: Partial<WebAnswer> = { isSuccess: true, result: true };

const sharedCommands: WebCommands = {
  pop: () => services.router.jumpPop(),
  workhome: () => services.router.jumpPopTo('_workPass'),
  action: runAction,
};

const sharedRequests: WebRequests = {
  'platform:material:download'(material: Material) {
    openMaterial(material);
    return handled;
  },
  'platform:material:preview'(material: Material) {
    if (material.previewLink) openPreview(material);
    else cannotShow();
    return handled;
  },
};

const pick = <T>(table: Record<string, T>, name: unknown): T | undefined =>
  typeof name === 'string' && Object.hasOwn(table, name) ? table[name] : undefined;

/** Makes the handler of everything that a web page says over the bridge. */
export function createWebBridge({ onMessage, commands, requests, send }: BridgeOptions) {
  const allCommands = { ...sharedCommands, ...commands };
  const allRequests = { ...sharedRequests, ...requests };

  return (received: WebBridgeMessage | string) => {
    onMessage?.();
    try {
      const message: WebBridgeMessage = typeof received === 'string' ? JSON.parse(received) : received;
      const command = pick(allCommands, message.type);
      if (command) return command(message);
      const { name, data } = message;
      const request = pick(allRequests, name);
      const answer = request?.(data, message) ?? { error: `移动办公未接管此操作:${name}` };
      send({
        name: 'webView.send.over',
        originalArgs: message,
        isSuccess: false,
        result: {},
        error: {},
        ...answer,
      });
    } catch (error) {
      services.utils.log(error);
      services.utils.showMessage('抱歉，无法解析参数');
    }
  };
}
