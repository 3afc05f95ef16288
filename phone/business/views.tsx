import type { AccountViews, MapViews, WebViews } from '@app/services/native/types';
import { lazy, Suspense } from 'react';
import { View } from 'react-native';

const WebView = lazy(() => import('./webView/TavrinWebView'));
const MapView = lazy(() => import('./map/TavrinMapView'));
const Contacts = lazy(() => import('./contacts/ContactsView'));
const SessionView = lazy(() => import('./im/ImSessionView'));

/** Large views come when a screen first shows one. */
export const businessViews: WebViews & AccountViews & MapViews = {
  TavrinWebView: (props) => (
    <Suspense fallback={<View style={props.style} />}>
      <WebView {...props} />
    </Suspense>
  ),
  TavrinMapView: (props) => (
    <Suspense fallback={<View style={props.style} />}>
      <MapView {...props} />
    </Suspense>
  ),
  ImSessionView: (props) => (
    <Suspense fallback={<View style={[{ width: props.width, height: props.height }, props.style]} />}>
      <SessionView {...props} />
    </Suspense>
  ),
  ContactsView: (props) => (
    <Suspense fallback={<View style={[{ width: props.width, height: props.height }, props.style]} />}>
      <Contacts {...props} />
    </Suspense>
  ),
};
