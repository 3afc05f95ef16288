import { bases } from './bases';

const { AddressBookUrl, ContactsLabel, TROfficeApi } = bases;

export const TabAddressBookApi = {
  loadChild: `${AddressBookUrl}LoadChild`,
  contactsSearch: `${AddressBookUrl}Query`,
  contactsInfo: `${AddressBookUrl}Info`,
  addContect: `${AddressBookUrl}AddContect`,
  delContect: `${AddressBookUrl}DelContectByID`,
  oftenContacts: `${AddressBookUrl}GetContactList`,
  myDepartment: `${AddressBookUrl}GetMyDepartment`,
  getInfoByUserCode: `${AddressBookUrl}GetInfoByUserCode`,
  getPersonLabel: `${TROfficeApi}ContactsLabel/GetDetailsByCode?userCode=`,
  labelListData: `${TROfficeApi}ContactsLabel/GetList`,
  contactLabelList: `${ContactsLabel}/GetLabels`,
  contacAddLabel: `${ContactsLabel}/AddLabel`,
  contactDeleLabel: `${ContactsLabel}/DeleteLabel`,
  contactDetail: `${ContactsLabel}/GetExtrContactDetail`,
  contactDelExtrContact: `${ContactsLabel}/DelExtrContact`,
  contactAddExContact: `${ContactsLabel}/AddExContact`,
  contactGetListData: `${ContactsLabel}/GetListData`,
  contactGetListDataPingYin: `${ContactsLabel}/GetListDatav1`,
} as const;
