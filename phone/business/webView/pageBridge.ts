/** Where a page leads to; with fields it is a form that is sent. */
export interface PageForm {
  url: string;
  fields?: Array<[string, string]>;
}

/** What a web page tells the app. */
export type PageNotice =
  | { kind: 'loaded' }
  | { kind: 'titled'; title: string }
  /** Another address of the same document. */
  | { kind: 'moved'; url: string; state: unknown; replaces: boolean }
  /** The page leads to another document. */
  | ({ kind: 'opens'; replaces?: boolean } & PageForm)
  | { kind: 'steps'; count: number }
  | { kind: 'bridge'; message: unknown }
  | { kind: 'text'; text: string }
  | { kind: 'answer'; id: number; value?: unknown; error?: string };

/** What the app tells a web page. */
export type AppNotice =
  | { kind: 'bridge'; message: unknown }
  | { kind: 'text'; text: string }
  | { kind: 'cookie'; text: string }
  | { kind: 'dress'; dress: PageDress }
  | { kind: 'move'; url: string; state: unknown }
  | { kind: 'run'; id: number; script: string }
  | { kind: 'call'; id: number; name: string; args: unknown[] };

/** The first word of a page, sent with the port for all others. */
export interface PageGreeting {
  webView: { url: string; title: string } & Pick<PageOptions, 'failure' | 'leadsTo'>;
}

interface PageFailure {
  code: string;
  description: string;
}

/** What a screen puts into its page. */
export interface PageDress {
  /** Runs when the document has been read. */
  script?: string;
  style?: string;
  /** No menu on a long press. */
  noMenu?: boolean;
}

export interface PageOptions {
  /** Origin of the app, which alone hears the page. */
  app: string;
  /** Path that stands for the page's host on the web origin. */
  folder?: string;
  /** Of a text. A web page hears it from the app itself: nobody else may put a script into it. */
  dress?: PageDress;
  /** This page stands in for one that could not be loaded. */
  failure?: PageFailure;
  /** In place of the page the host has sent this address, on a host that the gateway doesn't fetch from. */
  leadsTo?: string;
}

/**
 * Runs in every web page of the web view, before the page's own scripts. A page finds here:
 *
 *   webViewBridge.send(record)         reaches the screen's `onBridgeMessage`
 *   webViewBridge.onMessage = handler  hears the records that the screen sends; its answer is the one to a `call`
 *   window.postMessage(text)           reaches the screen's `onMessage`; the other way comes a `message` event
 *
 * The page's history is kept by the web view, since a frame's own is mixed with that of the window around it.
 * Only its source text gets into the page: it uses nothing from outside.
 */
function pageBridge({ app, folder, dress, failure, leadsTo }: PageOptions) {
  const page = window as any;
  if (page.parent === page) return;
  try {
    // A frame within the page shares the page's bridge.
    if (page.parent.webViewBridge) {
      page.webViewBridge = page.WebViewBridge = page.parent.webViewBridge;
      if (leadsTo) page.location.replace(leadsTo);
      return;
    }
  } catch {
    // The parent is the app, which is of another origin.
  }

  const { port1: port, port2: portOfApp } = new MessageChannel();
  const tell = (notice: PageNotice) => port.postMessage(notice);
  const bridge: Record<string, any> = {
    send(message: unknown) {
      tell({ kind: 'bridge', message: JSON.parse(JSON.stringify(message ?? null)) });
    },
    onMessage: undefined,
  };
  // Pages write it in both ways.
  page.webViewBridge = page.WebViewBridge = bridge;

  const { history, location } = page;
  /** What a page names from the root of its host lies in the folder here. */
  function inFolder(path: string) {
    const isThere = !folder || `${path}/`.startsWith(`${folder}/`) || /^(\/@[\w-]+)?\/to\//.test(path);
    return isThere ? path : folder + path;
  }
  function addressInFolder(address: string | URL) {
    const url = new URL(address, document.baseURI);
    if (url.origin === location.origin) url.pathname = inFolder(url.pathname);
    return url.href;
  }

  const cookies = Object.getOwnPropertyDescriptor(Document.prototype, 'cookie')!;
  if (folder)
    Object.defineProperty(document, 'cookie', {
      get: () => cookies.get!.call(document),
      set(text: string) {
        const isSecure = location.protocol === 'https:';
        const [value, ...attributes] = text.split(/;\s*/);
        const kept = attributes
          .filter((each) => !/^domain=/i.test(each) && (isSecure || !/^(secure|samesite=none)$/i.test(each)))
          .map((each) => each.replace(/^(path=)(\/.*)/i, (_, name, path) => name + inFolder(path)));
        cookies.set!.call(document, [value, ...kept].join('; '));
      },
    });

  const replaceState = history.replaceState.bind(history);
  const stateSetter = (replaces: boolean) => (state: unknown, unused: string, url?: string | URL | null) => {
    replaceState(state, unused, url && addressInFolder(url));
    tell({ kind: 'moved', url: location.href, state, replaces });
  };
  history.pushState = stateSetter(false);
  history.replaceState = stateSetter(true);
  history.go = (count = 0) => (count ? tell({ kind: 'steps', count }) : location.reload());
  history.back = () => history.go(-1);
  history.forward = () => history.go(1);

  const withoutHash = (url: string) => url.split('#')[0];
  const isText = location.protocol === 'about:';
  function open(url: string) {
    if (url.includes('#') && withoutHash(url) === withoutHash(location.href)) {
      location.replace(url);
      tell({ kind: 'moved', url: location.href, state: null, replaces: false });
    } else tell({ kind: 'opens', url });
  }
  page.open = (url?: string) => {
    if (url) open(addressInFolder(url));
    return null;
  };
  page.addEventListener('click', (event: MouseEvent) => {
    const link = (event.target as Element).closest?.('a, area');
    // A drawing's links may have it by its former name.
    const written = link?.getAttribute('href') ?? link?.getAttribute('xlink:href');
    if (written == null || link!.hasAttribute('download') || event.defaultPrevented) return;
    if (isText && written.startsWith('#')) {
      // A text's own links begin with the app's address: the browser would load the app in its place.
      event.preventDefault();
      return location.replace(withoutHash(location.href) + written);
    }
    const { protocol, href } = Object.assign(document.createElement('a'), { href: written });
    if (protocol === 'javascript:') return;
    event.preventDefault();
    open(addressInFolder(href));
  });
  page.navigation?.addEventListener('navigate', (event: any) => {
    const { navigationType, cancelable, formData, downloadRequest, destination } = event;
    const isElsewhere = new URL(destination.url).origin !== location.origin;
    const replaces = navigationType === 'replace' && isElsewhere;
    if (!replaces && navigationType !== 'push') return;
    if (!cancelable || formData || downloadRequest !== null || isText) return;
    event.preventDefault();
    if (replaces) tell({ kind: 'opens', url: destination.url, replaces });
    else open(addressInFolder(destination.url));
  });

  if (isText) {
    // What a text leads to has an origin of its own again: the app loads it into a new frame.
    const send = (form: HTMLFormElement) => {
      const fields = [...new FormData(form)].map(([name, value]): [string, string] => [name, String(value)]);
      if (form.method === 'post') return tell({ kind: 'opens', url: form.action, fields });
      return tell({ kind: 'opens', url: `${form.action.split('?')[0]}?${new URLSearchParams(fields)}` });
    };
    HTMLFormElement.prototype.submit = function submit() {
      send(this);
    };
    page.addEventListener('submit', (event: SubmitEvent) => {
      if (event.defaultPrevented) return;
      event.preventDefault();
      send(event.target as HTMLFormElement);
    });
  }

  async function answer(id: number, find: () => unknown) {
    try {
      const value = await find();
      tell({
        kind: 'answer',
        id,
        value: value === undefined ? undefined : JSON.parse(JSON.stringify(value)),
      });
    } catch (error) {
      tell({ kind: 'answer', id, error: String(error) });
    }
  }
  function call(name: string, args: unknown[]) {
    if (typeof page[name] === 'function') return page[name](...args);
    if (typeof bridge.onMessage === 'function') return bridge.onMessage({ name, data: args[0], args });
    throw new Error(`The page has no ${name}.`);
  }

  const isRead = new Promise((resolve) => document.addEventListener('DOMContentLoaded', resolve));
  async function putOn({ script, style, noMenu }: PageDress) {
    if (noMenu) page.addEventListener('contextmenu', (event: Event) => event.preventDefault());
    await isRead;
    if (style) document.head.appendChild(document.createElement('style')).textContent = style;
    if (script) page.eval(script);
  }
  if (dress) void putOn(dress);

  port.onmessage = ({ data: notice }: MessageEvent<AppNotice>) => {
    switch (notice.kind) {
      case 'dress':
        return putOn(notice.dress);
      case 'bridge':
        return bridge.onMessage?.(notice.message);
      case 'text':
        // Some pages listen on the document, some on the window.
        return document.dispatchEvent(new MessageEvent('message', { data: notice.text, bubbles: true }));
      case 'cookie':
        page.document.cookie = notice.text;
        return;
      case 'move': {
        const before = location.href;
        replaceState(notice.state, '', notice.url);
        page.dispatchEvent(new PopStateEvent('popstate', { state: notice.state }));
        if (before.split('#')[1] === notice.url.split('#')[1]) return;
        return page.dispatchEvent(new HashChangeEvent('hashchange', { oldURL: before, newURL: notice.url }));
      }
      case 'run':
        return answer(notice.id, () => page.eval(notice.script));
      case 'call':
        return answer(notice.id, () => call(notice.name, notice.args));
    }
  };
  page.addEventListener('message', ({ source, data }: MessageEvent) => {
    if (source === page && typeof data === 'string') tell({ kind: 'text', text: data });
  });

  document.addEventListener('DOMContentLoaded', () => {
    const tellTitle = () => tell({ kind: 'titled', title: document.title });
    new MutationObserver(tellTitle).observe(document.head, {
      childList: true,
      subtree: true,
      characterData: true,
    });
    tellTitle();
  });
  page.addEventListener('load', () => tell({ kind: 'loaded' }));
  const greeting: PageGreeting = { webView: { url: location.href, title: document.title, failure, leadsTo } };
  page.parent.postMessage(greeting, app, [portOfApp]);
}

/** The bridge as a script element. */
export function bridgeScript(options: PageOptions) {
  // Within a script no text may look like its end; and pages come in many encodings, so only ASCII is written.
  const settings = JSON.stringify(options)
    .replace(/</g, '\\u003c')
    .replace(/[^ -~]/g, (character) => `\\u${character.charCodeAt(0).toString(16).padStart(4, '0')}`);
  return `<script>(${pageBridge})(${settings})</script>`;
}
