import type { ComponentType, Ref } from 'react';

export interface GeoPoint {
  latitude: number;
  longitude: number;
}

export interface Position {
  /** `address` may come with the fix on Android. */
  coords: GeoPoint & { accuracy?: number; address?: string; [field: string]: any };
  timestamp?: number;
  [field: string]: any;
}

export interface LocationModuleFace {
  getCurrentPosition(success: (position: Position) => void, failure?: (error: any) => void): void;
  stopObserving(): void;
  /** One fix, whose outcome comes as the event `position`. */
  getCurrentPosition2(): void;
}

declare module '@app/services/events' {
  interface AppEvents {
    /** Outcome of `getCurrentPosition2`. */
    position: { authorization: boolean; coords?: Position['coords']; error?: string };
  }
}

export interface MapSearchModuleFace {
  reverseGeoCode(point: GeoPoint): Promise<Record<string, any> | null>;
  poiSearchNearBy(request: {
    keyword: string;
    radius: number;
    location: GeoPoint;
    /** From 0. Without them comes the first page. */
    pageIndex?: number;
    pageCapacity?: number;
  }): Promise<Array<Record<string, any>>>;
}

export interface MapAnnotation extends GeoPoint {
  id: string;
  title?: string;
  subtile?: string;
  image?: any;
}

export interface TavrinMapViewHandle {
  addPointAnnotation(annotation: MapAnnotation): void;
  /** Draws the marker, or moves the one of the same id. */
  updatePointAnnotation(annotation: MapAnnotation): void;
  zoomToLocs(point: GeoPoint, animated?: boolean): void;
}

export interface TavrinMapViewProps {
  mapType?: number;
  zoomLevel?: number;
  mapCenter?: GeoPoint;
  showsUserLocation?: boolean;
  userTrackingMode?: number;
  draggable?: boolean;
  zoomEnabled?: boolean;
  scrollEnabled?: boolean;
  gesturesEnabled?: boolean;
  showsZoomControl?: boolean;
  annotations?: MapAnnotation[];
  onDidChangeUserLocation?: (event: { coords: GeoPoint & { address?: string } }) => void;
  /** The region's centre, during a move and at its end. */
  onRegionChange?: (region: GeoPoint) => void;
  onRegionChangeComplete?: (region: GeoPoint) => void;
  style?: any;
  ref?: Ref<TavrinMapViewHandle>;
  [prop: string]: any;
}

export interface MapViews {
  TavrinMapView: ComponentType<TavrinMapViewProps>;
}
