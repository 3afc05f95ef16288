export interface TrackingEvent {
  id: string;
  type: string;
  dataSourceFrom?: string;
  eventData?: Record<string, any>;
  [field: string]: any;
}

/** Client of the usage-tracking service. */
export interface TrackingClient {
  setOptions(options: { numbersBeginUpload?: number }): void;
  /** Records a named event and sends it. */
  trackFunction(name: string, data?: Record<string, any>): void;
  /** Begins the record of a stay and gives its id. For a whole page `tracked` of `components/base` does it. */
  beginDuration(name: string, data?: Record<string, any>): string;
  endDuration(id: string | undefined): void;
  send(event: TrackingEvent): void;
  sendFree(event: TrackingEvent): void;
  startPreCheck(
    options: { period: number; first: boolean; second: boolean },
    callback: (operation: 'save' | 'delete', id: string, event?: TrackingEvent) => void,
  ): void;
}
