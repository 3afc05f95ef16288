import type { MapPlace } from '@app/services/map';
import type { PickedContact } from './edit/contacts/phoneContacts';

declare module '@app/services/events' {
  interface AppEvents {
    /** The numbers of the start page have changed. */
    updateCRMInformation: void;
    /** A customer of the maintenance lists was changed or deleted. */
    updateCustomers: void;
    /** The same for the list behind a number. */
    updateCRMCustomerList: void;
    /** A visit was saved or deleted: for the list behind a number. */
    updateCRMVisitList: void;
    /** The customer that is shown was saved. */
    updateCustormerDetail: void;
    /** A visit of the log that is shown was changed or deleted. */
    updateCRMIndex: void;
    /** The place that is chosen in the list around the middle of the map. */
    storageData: MapPlace;
    /** A place that a search on the map has found was tapped. */
    storageSearchData: MapPlace;
    /** A contact of the phone was tapped in its list. */
    personData: PickedContact;
  }
}
