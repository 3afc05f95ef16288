/** All that the address book knows of a colleague. */
export interface PersonRecord {
  name: string;
  logonName: string;
  fullPath: string;
  mobile: string;
  /** The second number; spelt so by the server. */
  mobiileE2: string;
  extendEmail: string;
  /** One of the user's frequent contacts. */
  isContact?: boolean;
}

/** What the phone's form for a new contact begins with. */
export const phoneContactOf = (person: Partial<PersonRecord>, isIos: boolean) => {
  const { name = '', mobile = '', mobiileE2 = '', extendEmail = '' } = person;
  return {
    displayName: name,
    familyName: isIos ? name : '',
    givenName: '',
    middleName: '',
    company: '',
    jobTitle: '',
    hasThumbnail: false,
    thumbnailPath: '',
    phoneNumbers: [
      { label: 'mobile', number: mobile },
      { label: 'old-phone', number: mobiileE2 },
    ],
    emailAddresses: [{ label: 'work', email: extendEmail }],
    postalAddresses: [
      { label: '', address: '', street: '', city: '', state: '', region: '', postCode: '', country: '' },
    ],
  };
};
