import { isConnected, readSettings } from '@app/services/config/settings';
import { hostPageOf, mayReceiveSession } from '@app/services/native/mayReceiveSession';
import type { TavrinWebViewHandle, TavrinWebViewProps, WebNavigationState } from '@app/services/native/types';
import { Linking } from '../../linking';
import { NetInfo } from '../../netInfo';
import { linkedSystem } from '../../profile';
import { textScale } from '../../reactNative/textScale';
import { cookieText, onNewCookie } from './cookieJar';
import { webViewLimits } from './limits';
import { PageHistory } from './PageHistory';
import {
  type AppNotice,
  bridgeScript,
  type PageDress,
  type PageForm,
  type PageGreeting,
  type PageNotice,
} from './pageBridge';
import { appAddress, folderOf, isLoadable, openVisit } from './visit';

export interface Look {
  /** From 0 to 1 while a page loads. */
  progress: number;
  /** Why there is no page to see. */
  trouble?: string;
  /** Address of a page elsewhere. Many of them refuse to be shown in a frame, and the browser tells nobody. */
  outside?: string;
}

interface LoadRequest {
  /** The screen itself asks for it. */
  isAsked?: boolean;
  fields?: PageForm['fields'];
}

/** How long the first word of a page may come after the browser has called it loaded. */
const GREETING_MS = 500;

function permissionsOf({ javaScriptEnabled = true }: TavrinWebViewProps, isText: boolean) {
  const permissions = ['allow-forms', 'allow-modals', 'allow-downloads', 'allow-popups'];
  if (javaScriptEnabled) permissions.push('allow-scripts');
  // A text of HTML may come from anybody: it has no origin, and so no cookies and no storage.
  if (!isText && readSettings().webOrigin !== location.origin) permissions.push('allow-same-origin');
  return permissions.join(' ');
}

/** A text of the app's own is written for the phone's text size. In other pages Android's browsers see to it. */
function textStyle(isOwn: boolean) {
  if (isOwn) return `html{--textScale:${textScale}}`;
  return linkedSystem() === 'ios' ? `html{-webkit-text-size-adjust:${textScale * 100}%}` : '';
}

function styleOf({ source, scrollEnabled = true, longPressForbidden }: TavrinWebViewProps) {
  const texts = textStyle(source?.html !== undefined);
  const scrolling = scrollEnabled ? 'html{overscroll-behavior:none}' : 'html,body{overflow:hidden}';
  const holding = longPressForbidden ? 'body{-webkit-touch-callout:none;user-select:none}' : '';
  return texts + scrolling + holding;
}

/** Loads web pages into a frame, talks with them and keeps their history. */
export class WebFrame implements TavrinWebViewHandle {
  private history = new PageHistory();
  private frame?: HTMLIFrameElement;
  private port?: MessagePort;
  /** Counts the loads; what comes late from a former one is dropped. */
  private loads = 0;
  private loading = false;
  /** The frame has been sent to the page that is loading. Until then the events of the former one mean nothing. */
  private isSent = false;
  /** Its document has loaded: none of its events is still to come. */
  private hasLoaded = false;
  private title = '';
  private timer?: ReturnType<typeof setTimeout>;
  private asked = new Map<number, { resolve: (value: unknown) => void; reject: (error: Error) => void }>();
  private questions = 0;
  private cookies = onNewCookie((cookie) => {
    const folder = folderOf(this.history.current?.url ?? '');
    if (folder) this.tell({ kind: 'cookie', text: cookieText(cookie, folder) });
  });

  constructor(
    private holder: () => HTMLElement | null,
    private props: () => TavrinWebViewProps,
    private show: (look: Look) => void,
  ) {
    window.addEventListener('message', this.greet);
  }

  close() {
    window.removeEventListener('message', this.greet);
    this.cookies.remove();
    this.endLoad();
  }

  /** Loads what the screen wants to see next. */
  open({ uri, isLink, html, method, body }: NonNullable<TavrinWebViewProps['source']>) {
    if (html === undefined && !uri) return;
    this.history.push(
      html === undefined ? { load: 0, url: uri!, isLink } : { load: 0, url: 'about:srcdoc', html },
    );
    const fields = method?.toUpperCase() === 'POST' ? [...new URLSearchParams(body)] : undefined;
    void this.load({ isAsked: true, fields });
  }

  reload() {
    if (this.history.current) void this.load({ isAsked: true });
  }
  goBack() {
    this.walk(-1);
  }
  send(record: Record<string, any>) {
    this.tell({ kind: 'bridge', message: JSON.parse(JSON.stringify(record)) });
  }
  postMessage(text: string) {
    this.tell({ kind: 'text', text });
  }
  /** A script that fails, or leads to another page, has no value. */
  evaluateScript(script: string) {
    return this.ask((id) => ({ kind: 'run', id, script })).catch(() => undefined);
  }
  call(name: string, ...args: unknown[]) {
    return this.ask((id) => ({ kind: 'call', id, name, args }));
  }

  private tell(notice: AppNotice) {
    this.port?.postMessage(notice);
  }

  private ask(notice: (id: number) => AppNotice) {
    if (!this.port) return Promise.reject(new Error('There is no page to ask.'));
    const id = (this.questions += 1);
    return new Promise<unknown>((resolve, reject) => {
      this.asked.set(id, { resolve, reject });
      this.tell(notice(id));
    });
  }

  private get state(): WebNavigationState {
    const { canGoBack, canGoForward, current } = this.history;
    const url = appAddress(current?.url ?? '');
    return { canGoBack, canGoForward, url, title: this.title, loading: this.loading };
  }

  private report() {
    this.props().onNavigationStateChange?.(this.state);
  }

  private progress(progress: number) {
    const url = this.history.current?.url ?? '';
    const isOutside = progress === 1 && /^https?:/.test(url) && !folderOf(url);
    this.show({ progress, outside: isOutside ? url : undefined });
    this.props().onProgress?.(progress);
  }

  private endLoad() {
    this.loads += 1;
    clearTimeout(this.timer);
    this.port?.close();
    this.port = undefined;
    for (const { reject } of this.asked.values()) reject(new Error('The page is gone.'));
    this.asked.clear();
  }

  /** Loads the current step. Only what the screen itself asks for is visited with the headers that it gave. */
  private async load({ isAsked = false, fields }: LoadRequest) {
    this.endLoad();
    const load = this.loads;
    this.history.replace({ load });
    this.loading = true;
    this.isSent = false;
    this.title = '';
    this.props().onLoadStart?.({ nativeEvent: this.state });
    this.report();
    this.progress(0.1);
    let framed = '';
    this.timer = setTimeout(() => {
      // A page that is there may wait for a picture for ever. Of a stranger's nobody knows whether it is.
      if (this.port || (framed && !folderOf(framed))) this.finish();
      else this.fail('Timeout');
    }, webViewLimits.timeout);

    const { url, html, isLink } = this.history.current!;
    if (html !== undefined) return this.showText(html);
    const wanted = appAddress(url);
    if (!isLoadable(wanted)) return this.fail('Unsupported', 'Only web addresses are loaded.');
    const page = hostPageOf(wanted);
    if (page && !isConnected(page.hostKey)) return this.fail('NotConnected');
    const { source, userAgent, sendCookies } = this.props();
    const visit = { headers: isAsked ? source?.headers : undefined, isLink, userAgent, sendCookies };
    const network = await NetInfo.fetch();
    const address = network.isConnected && (await openVisit(wanted, visit).catch(() => undefined));
    if (load !== this.loads) return;
    if (!address) return this.fail('NoNetwork');
    framed = address;
    this.history.replace({ url: address });
    this.navigate(address, fields);
  }

  private get dress(): PageDress {
    const { injectedJavaScript, longPressForbidden } = this.props();
    return { script: injectedJavaScript, style: styleOf(this.props()), noMenu: longPressForbidden };
  }

  private newFrame(isText = false) {
    const frame = document.createElement('iframe');
    frame.setAttribute('sandbox', permissionsOf(this.props(), isText));
    // The app may use these, so a frame would get them without a question: the group's own pages only.
    const own = ['geolocation', 'camera', 'microphone'].map((each) => `${each} ${readSettings().webOrigin}`);
    frame.allow = ['autoplay', 'fullscreen', 'clipboard-write', ...own].join('; ');
    frame.title = '网页';
    frame.onload = this.onFrameLoad;
    this.frame = frame;
    this.isSent = true;
    this.hasLoaded = false;
    return frame;
  }

  private showText(html: string) {
    const frame = this.newFrame(true);
    const start = /^\s*<!doctype[^>]*>/i.exec(html)?.[0] ?? '';
    const bridge = bridgeScript({ dress: this.dress, app: location.origin });
    frame.srcdoc = (start || '<!doctype html>') + bridge + html.slice(start.length);
    this.holder()?.replaceChildren(frame);
  }

  /** Leaves no step in the history of the window around the frame. */
  private navigate(address: string, fields?: PageForm['fields']) {
    // An address with a "#" may be one of the document that is there: the browser would not load it again.
    if (this.frame && !this.frame.srcdoc && this.hasLoaded && !fields && !address.includes('#')) {
      this.isSent = true;
      this.hasLoaded = false;
      this.frame.contentWindow?.location.replace(address);
      return;
    }
    const frame = this.newFrame();
    if (!fields) frame.src = address;
    else frame.name = `web-view-${crypto.getRandomValues(new Uint32Array(1))}`;
    this.holder()?.replaceChildren(frame);
    if (fields) submit(address, fields, frame.name);
  }

  /** Pages of strangers say nothing: they are there when the browser says so. One of ours that is silent is none. */
  private onFrameLoad = () => {
    const own = this.frame?.contentDocument;
    // The empty document of a new frame, which a form is about to fill.
    if (own?.URL === 'about:blank') return;
    // Only the app's own origin can be read: a stranger's page has led to the app itself.
    if (own) return this.fail('Unsupported', 'Only web addresses are loaded.');
    this.hasLoaded = true;
    if (!this.loading || !this.isSent) return;
    if (this.port || !folderOf(this.history.current?.url ?? '')) return this.finish();
    const load = this.loads;
    setTimeout(() => {
      if (load === this.loads && !this.port) this.fail('NoNetwork');
    }, GREETING_MS);
  };

  private finish() {
    if (!this.loading) return;
    clearTimeout(this.timer);
    this.loading = false;
    this.progress(1);
    this.props().onLoad?.({ nativeEvent: this.state });
    this.props().onLoadEnd?.({ nativeEvent: this.state });
    this.report();
  }

  private fail(code: string, description?: string) {
    this.endLoad();
    this.loading = false;
    this.frame?.remove();
    this.frame = undefined;
    this.show({ progress: 1, trouble: code });
    this.props().onError?.({ nativeEvent: { code, url: this.state.url, description } });
    this.props().onLoadEnd?.({ nativeEvent: this.state });
    this.report();
  }

  /** Strangers must not pass for a page of ours: it is told new cookies. */
  private isOwnAddress(url: string) {
    return this.frame?.srcdoc ? /^about:srcdoc(#|$)/.test(url) : !!folderOf(url);
  }

  /** The first word of each document. */
  private greet = ({ source, origin, data, ports }: MessageEvent) => {
    const greeting = (data as PageGreeting | null)?.webView;
    if (!greeting || !this.frame || source !== this.frame.contentWindow) return;
    // A text leads nowhere by itself: what speaks after it is a stranger's page.
    if (this.frame.srcdoc && this.port) return;
    const { url, title, failure, leadsTo } = greeting;
    if (origin !== (this.frame.srcdoc ? 'null' : readSettings().webOrigin) || !this.isOwnAddress(url)) return;
    this.hasLoaded = false;
    if (failure) return this.fail(failure.code, failure.description);
    if (!this.loading) {
      // The page went on by itself: by a form, or by loading itself again.
      this.endLoad();
      if (url !== this.history.current?.url) this.history.push({ load: this.loads, url });
      this.loading = true;
    }
    if (leadsTo) return this.openLink({ url: leadsTo, replaces: true });
    this.history.replace({ url, load: this.loads });
    this.title = title;
    this.port = ports[0];
    const load = this.loads;
    this.port.onmessage = ({ data: notice }) => {
      if (load === this.loads) this.follow(notice);
    };
    if (!this.frame.srcdoc) {
      // Its script may hold the session.
      const script = mayReceiveSession(this.state.url) ? this.dress.script : undefined;
      this.tell({ kind: 'dress', dress: { ...this.dress, script } });
    }
    this.progress(0.6);
  };

  private follow(notice: PageNotice) {
    switch (notice.kind) {
      case 'loaded':
        return this.finish();
      case 'titled':
        if (notice.title === this.title) return;
        this.title = notice.title;
        return this.report();
      case 'moved': {
        const { url, state, replaces } = notice;
        if (!this.isOwnAddress(url)) return;
        if (replaces) this.history.replace({ url, state });
        else this.history.push({ url, state, load: this.loads });
        return this.report();
      }
      case 'opens':
        return this.openLink(notice);
      case 'steps':
        return this.walk(notice.count);
      case 'bridge':
        return this.props().onBridgeMessage?.(notice.message);
      case 'text':
        return this.props().onMessage?.({ nativeEvent: { data: notice.text } });
      case 'answer': {
        const { id, value, error } = notice;
        const question = this.asked.get(id);
        this.asked.delete(id);
        if (error === undefined) question?.resolve(value);
        else question?.reject(new Error(error));
      }
    }
  }

  private openLink({ url, fields, replaces }: PageForm & { replaces?: boolean }) {
    if (!/^https?:/i.test(url)) {
      // A call, a mail, or something that this phone cannot open.
      Linking.openURL(url).catch(() => {});
      return;
    }
    const step = { url, isLink: !!this.frame?.srcdoc };
    if (replaces) this.history.replace(step);
    else this.history.push({ load: 0, ...step });
    void this.load({ fields });
  }

  private walk(count: number) {
    const load = this.history.current?.load;
    const step = this.history.walk(count);
    if (!step) return;
    if (step.load !== load || !this.port) return void this.load({});
    this.tell({ kind: 'move', url: step.url, state: step.state });
    this.report();
  }
}

/** Sends a form into a frame: the one way to load a page by POST. */
function submit(address: string, fields: Array<[string, string]>, target: string) {
  const form = document.createElement('form');
  Object.assign(form, { action: address, method: 'post', target, hidden: true });
  for (const [name, value] of fields)
    form.append(Object.assign(document.createElement('input'), { name, value }));
  document.body.append(form);
  form.submit();
  form.remove();
}
