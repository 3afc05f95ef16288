import { lateView } from '@app/services/lateView';
import type { AccountViews, MapViews, WebViews } from '@app/services/native/types';
import { View } from 'react-native';

const place = ({ style }: { style?: any }) => <View style={style} />;
const placeOfSize = ({ width, height, style }: { width?: any; height?: any; style?: any }) => (
  <View style={[{ width, height }, style]} />
);

/** Large views come when a screen first shows one. */
export const businessViews: WebViews & AccountViews & MapViews = {
  TavrinWebView: lateView(async () => (await import('./webView/TavrinWebView')).default, place),
  TavrinMapView: lateView(async () => (await import('./map/TavrinMapView')).default, place),
  ImSessionView: lateView(async () => (await import('./im/ImSessionView')).default, placeOfSize),
  ContactsView: lateView(async () => (await import('./contacts/ContactsView')).default, placeOfSize),
};
