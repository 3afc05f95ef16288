import { scenesOf } from '@app/services/sceneRouter';

/** Names the scene; readers are shown what the page itself is called. */
export const htmlSceneTitle = 'webView 标签';

export const webViewScenes = scenesOf('common', [
  {
    key: 'webViewContainer',
    component: () => import('./WebViewContainer').then((m) => m.WebViewContainer),
  },
  {
    key: 'webViewPage',
    component: () => import('./WebViewPage').then((m) => m.WebViewPage),
  },
  {
    key: 'filePreview',
    title: '附件预览',
    component: () => import('./FilePreviewPage').then((m) => m.FilePreviewPage),
  },
  {
    key: 'htmlViewContainer',
    title: htmlSceneTitle,
    component: () => import('./HtmlViewContainer').then((m) => m.HtmlViewContainer),
  },
]);
