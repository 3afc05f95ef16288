import { MapTypes } from '@app/services/map';
import { host } from '@app/services/native/host';
import type { GeoPoint } from '@app/services/native/types';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { usesOtherMap } from '../place';

interface PunchMapProps {
  /** Absent while nobody knows where the phone is. */
  center?: GeoPoint;
  /** Absent: a still picture of the place. */
  onMove?: (coords: GeoPoint & { address?: string }) => void;
}

/** The streets around the phone. */
export const PunchMap = memo(function PunchMap({ center, onMove }: PunchMapProps) {
  const { TavrinMapView } = host.views;
  const isOther = usesOtherMap() && !!onMove;
  return (
    <TavrinMapView
      style={styles.map}
      mapType={MapTypes.NORMAL}
      zoomLevel={18}
      mapCenter={center}
      draggable={false}
      zoomEnabled={isOther}
      scrollEnabled={isOther}
      gesturesEnabled={false}
      showsUserLocation
      showsZoomControl
      onDidChangeUserLocation={onMove && (({ coords }) => onMove(coords))}
    />
  );
});

const styles = StyleSheet.create({ map: { width: '100%', height: 210 } });
