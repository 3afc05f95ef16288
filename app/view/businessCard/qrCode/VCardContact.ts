import dayjs from 'dayjs';

/** A list is one value: its entries, joined by commas. */
type Value = string | readonly string[];

interface CardPicture {
  url: string;
  mediaType: string;
  /** `url` is the picture itself, as Base64 text. */
  base64: boolean;
}

const newAddress = () => ({
  label: '',
  street: '' as Value,
  city: '',
  stateProvince: '',
  postalCode: '',
  countryRegion: '',
});

const written = (value: Value = '') =>
  String(value).replaceAll('\n', '\\n').replaceAll(',', '\\,').replaceAll(';', '\\;');

/** A contact, and how a vCard writes it. */
export class VCardContact {
  version = '3.0';
  formattedName = '';
  firstName = '';
  middleName = '';
  lastName = '';
  namePrefix = '';
  nameSuffix = '';
  nickname = '';
  gender = '';
  birthday?: Date;
  /** At home. */
  email = '';
  workEmail = '';
  cellPhone = '';
  pagerPhone = '';
  homePhone = '';
  workPhone: Value = '';
  homeFax = '';
  workFax = '';
  homeAddress = newAddress();
  workAddress = newAddress();
  title = '';
  role = '';
  organization = '';
  url = '';
  workUrl = '';
  note = '';
  source = '';
  logo: CardPicture = { url: '', mediaType: '', base64: false };
  photo: CardPicture = { url: '', mediaType: '', base64: false };
  socialUrls = { facebook: '', linkedIn: '', twitter: '', flickr: '' };

  private get fullName() {
    return this.formattedName || [this.firstName, this.middleName, this.lastName].filter(Boolean).join(' ');
  }

  /** The text of version 3.0. Names and addresses are not taken apart, as the phones that read it expect. */
  getFormattedString2(): string {
    const name = written(this.fullName);
    const lines = ['BEGIN:VCARD', `VERSION:${this.version}`, `FN:${name}`, `N:${name}`];
    /** A list with an empty entry is something, too. */
    const add = (property: string, value: Value = '') => {
      if (value.length) lines.push(`${property}:${written(value)}`);
    };
    const addPicture = (property: string, { url, mediaType, base64 }: CardPicture) =>
      add(`${property};${base64 ? 'ENCODING=b;' : ''}TYPE=${mediaType}`, url);

    add('NICKNAME;CHARSET=UTF-8', this.nickname);
    add('GENDER', this.gender);
    add('BDAY', this.birthday && dayjs(this.birthday).format('YYYYMMDD'));
    add('EMAIL', this.email);
    add('EMAIL', this.workEmail);
    addPicture('LOGO', this.logo);
    addPicture('PHOTO', this.photo);
    add('TEL;TYPE=CELL', this.cellPhone);
    add('TEL;TYPE=PAGER', this.pagerPhone);
    add('TEL;TYPE=HOME,VOICE', this.homePhone);
    add('TEL;TYPE=WORK,PHONE', this.workPhone);
    add('TEL;TYPE=HOME', this.homeFax);
    add('TEL;TYPE=WORK,FAX', this.workFax);
    add('ADR;TYPE=HOME', this.homeAddress.street);
    add('ADR;TYPE=WORK', this.workAddress.street);
    add('TITLE', this.title);
    add('ROLE', this.role);
    add('ORG', this.organization);
    add('URL', this.url);
    add('URL;type=WORK', this.workUrl);
    add('NOTE', this.note);
    for (const [network, url] of Object.entries(this.socialUrls)) add(`X-SOCIALPROFILE;TYPE=${network}`, url);
    add('SOURCE', this.source);
    lines.push(`REV:${dayjs().format('YYYY-MM-DDTHH:mm:ssZ')}`, 'END:VCARD');
    return lines.map((line) => `${line}\r\n`).join('');
  }
}
