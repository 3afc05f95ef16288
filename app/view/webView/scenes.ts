import type { SceneEntry } from '@app/services/sceneRouter/types';

/** Names the scene; readers are shown what the page itself is called. */
export const htmlSceneTitle = 'webView 标签';

const common = { moduleName: 'common', hideNavBar: true };

export const webViewScenes: SceneEntry[] = [
  {
    ...common,
    key: 'webViewContainer',
    component: () => import('./WebViewContainer').then((m) => m.WebViewContainer),
  },
  {
    ...common,
    key: 'webViewPage',
    component: () => import('./WebViewPage').then((m) => m.WebViewPage),
  },
  {
    ...common,
    key: 'filePreview',
    title: '附件预览',
    component: () => import('./FilePreviewPage').then((m) => m.FilePreviewPage),
  },
  {
    ...common,
    key: 'htmlViewContainer',
    title: htmlSceneTitle,
    component: () => import('./HtmlViewContainer').then((m) => m.HtmlViewContainer),
  },
];
