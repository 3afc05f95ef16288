import type { ComponentType } from 'react';

export interface GeoPoint {
  latitude: number;
  longitude: number;
}

export interface Position {
  coords: GeoPoint & { accuracy?: number; [field: string]: any };
  timestamp?: number;
  [field: string]: any;
}

export interface LocationModuleFace {
  getCurrentPosition(success: (position: Position) => void, failure?: (error: any) => void): void;
  stopObserving(): void;
  /** One fix, whose outcome comes as the event `position`. */
  getCurrentPosition2(): void;
}

export interface MapSearchModuleFace {
  reverseGeoCode(point: GeoPoint): Promise<Record<string, any> | null>;
  poiSearchNearBy(request: {
    keyword: string;
    radius: number;
    location: GeoPoint;
    pageIndex: number;
    pageCapacity: number;
  }): Promise<Array<Record<string, any>>>;
}

export interface TavrinMapViewProps {
  mapType?: number;
  center?: GeoPoint;
  zoom?: number;
  userTrackingMode?: number;
  annotations?: Array<GeoPoint & { title?: string; [field: string]: any }>;
  onMapStatusChange?: (event: any) => void;
  style?: any;
  [prop: string]: any;
}

export interface MapViews {
  TavrinMapView: ComponentType<TavrinMapViewProps>;
}
