import type { AccountViews, MapViews, WebViews } from '@app/services/native/types';
import { lazy, Suspense } from 'react';
import { View } from 'react-native';

const WebView = lazy(() => import('./webView/TavrinWebView'));

/** Large views come when a screen first shows one. */
export const businessViews = {
  TavrinWebView: (props) => (
    <Suspense fallback={<View style={props.style} />}>
      <WebView {...props} />
    </Suspense>
  ),
} as WebViews & AccountViews & MapViews;
