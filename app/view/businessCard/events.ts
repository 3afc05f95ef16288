import type { BusinessCardRecord } from './card/record';

declare module '@app/services/events' {
  interface AppEvents {
    /** The card as it was saved. */
    updateBusinessCardData: BusinessCardRecord;
  }
}
