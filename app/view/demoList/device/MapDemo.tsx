import { alert } from '@app/components/kit/alert';
import { mapLocationFacade } from '@app/services/map';
import type { GeoPoint } from '@app/services/native/types';
import { color } from '@app/services/theme';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

/** No place on earth: the phone has not told yet where it is. */
const nowhere: GeoPoint = { latitude: 1000, longitude: 1000 };

/** A map that follows the user. */
export function MapDemo() {
  const [place, setPlace] = useState(nowhere);
  const { TavrinMapView, MapTypes } = mapLocationFacade;
  return (
    <View style={styles.page}>
      <View style={styles.map}>
        <TavrinMapView
          mapType={MapTypes.NORMAL}
          zoomLevel={18}
          mapCenter={place}
          draggable={false}
          zoomEnabled={false}
          gesturesEnabled={false}
          scrollEnabled={false}
          showsUserLocation
          showsZoomControl
          style={{ flex: 1 }}
          onDidChangeUserLocation={({ coords: { latitude, longitude } }) => setPlace({ latitude, longitude })}
        />
      </View>
      <Text role="button" style={styles.welcome} onPress={() => alert('??')}>
        Welcome!
      </Text>
      <Text>To get started, edit this file</Text>
      <Text style={{ textAlign: 'center' }}>{'Reload the page to see your changes,\nor wait a moment'}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', backgroundColor: color.background },
  map: { width: '100%', height: 210, marginBottom: 15 },
  welcome: { margin: 10, fontSize: 20 },
});
