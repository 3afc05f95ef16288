import { bases } from './bases';

const { AddressBookUrl, TROfficeApi } = bases;

export const AddressBookControlApi = {
  loadChild: `${AddressBookUrl}LoadChild`,
  contactsSearch: `${AddressBookUrl}Query`,
  contactsInfo: `${AddressBookUrl}Info`,
  addContect: `${AddressBookUrl}AddContect`,
  delContect: `${AddressBookUrl}DelContectByID`,
  oftenContactsNew: `${AddressBookUrl}GetContactList`,
  myDepartment: `${AddressBookUrl}GetMyDepartment`,
  getInfoByUserCode: `${AddressBookUrl}GetInfoByUserCode`,
  labelListData: `${TROfficeApi}ContactsLabel/GetList`,
  deleteLabelListData: `${TROfficeApi}ContactsLabel/DeleteByCode`,
  convertToUser: `${TROfficeApi}AddressBook/ConvertToUser`,
  submitLabelData: `${TROfficeApi}ContactsLabel/Save`,
  getPersonLabel: `${TROfficeApi}ContactsLabel/GetDetailsByCode?userCode=`,
  setPersonLabel: `${TROfficeApi}ContactsLabel/SeetingUserLabelInfo`,
} as const;
